/** This empty module stands in for API namespaces that have only types and no runtime values. */
export {};
