import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PageRequest, SecurePageProps } from './securePageTypes';

export function SecurePage({
  source,
  title,
  onLoadStart,
  onLoadEnd,
  onFailure,
  style,
}: SecurePageProps) {
  const holder = useRef<View>(null);
  const start = useEffectEvent(() => onLoadStart?.());
  const end = useEffectEvent((hasArrived: boolean) => {
    if (!hasArrived) onFailure();
    onLoadEnd();
  });

  useEffect(() => {
    const node = holder.current as unknown as HTMLElement | null;
    if (!node) return;
    const frame = document.createElement('iframe');
    frame.name = `secure-page-${(count += 1)}`;
    frame.title = title;
    // An empty sandbox attribute gives the frame an opaque origin, so the app can't read its
    // content.
    frame.setAttribute('sandbox', '');
    frame.scrolling = 'no';
    // Pointer events must pass through the frame to its parent, such as a carousel.
    const style = { border: 'none', width: '100%', height: '100%', pointerEvents: 'none' };
    Object.assign(frame.style, style);
    node.append(frame);
    // The initial blank document has already loaded, so the next load event is for the real page.
    frame.onload = () => end(hasCardPage(frame));
    start();
    post(source, frame.name);
    return () => {
      frame.onload = null;
      frame.remove();
    };
  }, [source, title]);

  return <View ref={holder} style={[styles.page, style]} />;
}

let count = 0;

/**
 * Only a form can POST into an iframe. A text/plain form sends "name=value", so the JSON body is
 * split across the name and the value, with the "=" landing in a dummy "_" property.
 */
function post({ uri, body }: PageRequest, target: string) {
  const form = document.createElement('form');
  Object.assign(form, { method: 'post', enctype: 'text/plain', action: uri, target });
  const field = document.createElement('input');
  field.type = 'hidden';
  field.name = `${body.slice(0, -1)},"_":"`;
  field.value = '"}';
  form.append(field);
  document.body.append(form);
  form.submit();
  form.remove();
}

/**
 * Browsers don't expose an iframe's HTTP status, but they do expose how many child frames a
 * cross-origin page has. The sandbox's card pages have one, and its error pages have none.
 */
const hasCardPage = ({ contentWindow }: HTMLIFrameElement) => contentWindow?.length === 1;

const styles = StyleSheet.create({ page: { flex: 1 } });
