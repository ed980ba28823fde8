import { useState } from 'react';

import { CONFIG } from '#/config';
import { WebPage } from '#/platform/WebPage';
import { FailureNotice } from '#/ui/components/FailureNotice';

interface Props {
  path: string;
  title: string;
}

/** A page of the company's website. */
export function WebsitePage({ path, title }: Props) {
  const [hasFailed, setFailed] = useState(false);
  if (hasFailed) return <FailureNotice onRetry={() => setFailed(false)} />;
  return (
    <WebPage url={`${CONFIG.WEBSITE_URL}${path}`} title={title} onFailure={() => setFailed(true)} />
  );
}
