/** Compare moments by this, because the platform may leave out their milliseconds. */
export const secondOf = (moment: Date | string): number =>
  Math.floor(new Date(moment).getTime() / 1000);
