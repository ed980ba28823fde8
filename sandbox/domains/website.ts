import { endpoint } from '#/services/endpoint';
import { Reply } from '../http/Reply';
import type { Apis } from './domains';

const pages = {
  '/privacy': ['Privacy policy', 'We keep what you spend between you and your company.'],
  '/terms': ['Terms of use', 'Spend as you would spend your own money.'],
  '/referral-program': ['Refer a friend', 'Invite a company, and both of you get a gift.'],
};

/** The company's public pages, as far as the app shows them. */
export function website({ '/website': site }: Apis) {
  for (const [path, [title, content]] of Object.entries(pages)) {
    site.on(endpoint<object>('GET', path), () => Reply.html(page(title, content)), 'anyone');
  }
}

const page = (title = '', content = '') => `<!doctype html>
<html lang="en"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>body { margin: 24px 15px; font: 16px/1.5 sans-serif; }</style>
</head><body><h1>${title}</h1><p>${content}</p></body></html>`;
