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
    // An origin of its own, wherever the page comes from: the app can't look into it.
    frame.setAttribute('sandbox', '');
    frame.scrolling = 'no';
    // Fingers and the mouse go on to what the page lies in, such as a carousel.
    const style = { border: 'none', width: '100%', height: '100%', pointerEvents: 'none' };
    Object.assign(frame.style, style);
    node.append(frame);
    // The empty frame has loaded already; what follows is the page.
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

/** Only forms can post into a frame. Theirs is a text of "name=value", here a JSON with "=" in it. */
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
 * A browser doesn't tell how a frame's page was answered. Of a page of another origin it tells only
 * how many frames it holds: the sandbox's card pages hold one, those of an error none.
 */
const hasCardPage = ({ contentWindow }: HTMLIFrameElement) => contentWindow?.length === 1;

const styles = StyleSheet.create({ page: { flex: 1 } });
