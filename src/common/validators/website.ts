const WEBSITE = /^(https?:\/\/)?[\w.-]*\.[a-z]{2,3}(\/[\w\-\s./?%#&=]*)?$/;

export function validateWebsite(text: string | null | undefined): boolean {
  return Boolean(text) && WEBSITE.test(String(text));
}
