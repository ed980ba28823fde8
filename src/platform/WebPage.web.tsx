import type { WebPageProps } from './WebPage';

export function WebPage({ url, title }: WebPageProps) {
  return <iframe src={url} title={title} style={{ flex: 1, width: '100%', border: 'none' }} />;
}
