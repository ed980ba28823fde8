// Phones have the whole app at once, and launch it when it's shown: see Root.
export {};
