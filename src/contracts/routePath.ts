export type RouteParams<Name extends string = string> = Partial<Record<Name, string | number>>;

/** Fills the parameters into a route, each as one encoded segment; a missing one stays ":name". */
export function routePath(route: string, params: RouteParams = {}): string {
  return route.replace(/:(\w+)/g, (slot, name: string) => {
    const value = params[name];
    return value ? encodeURIComponent(value) : slot;
  });
}
