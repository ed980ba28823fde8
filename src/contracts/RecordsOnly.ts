/** For the platform's namespaces that hold record types alone: they exist, and have no members. */
export {};
