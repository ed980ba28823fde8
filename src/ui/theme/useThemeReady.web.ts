import Inter400 from '@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf';
import Inter500 from '@expo-google-fonts/inter/500Medium/Inter_500Medium.ttf';
import Inter600 from '@expo-google-fonts/inter/600SemiBold/Inter_600SemiBold.ttf';
import Inter700 from '@expo-google-fonts/inter/700Bold/Inter_700Bold.ttf';
import CourierPrime700 from '@expo-google-fonts/courier-prime/700Bold/CourierPrime_700Bold.ttf';
import { useEffect, useState } from 'react';

import { colors, fontFamily } from '#/ui/theme/theme';

const faces = { 400: Inter400, 500: Inter500, 600: Inter600, 700: Inter700 };

/** Whether the page has the typeface. Screens wait for it, so that no text jumps. */
export function useThemeReady() {
  const [isReady, setIsReady] = useState(false);

  useEffect(() => {
    preparePage().finally(() => setIsReady(true));
  }, []);

  return isReady;
}

let preparation: Promise<unknown> | undefined;

function preparePage() {
  preparation ??= (() => {
    showFocusOfKeyboard();
    // Only card faces use it: the browser loads it when one is shown.
    document.fonts.add(new FontFace('CourierPrime-Bold', `url(${CourierPrime700})`));
    return Promise.allSettled(Object.entries(faces).map(loadFace));
  })();
  return preparation;
}

function loadFace([weight, file]: [string, string]) {
  const face = new FontFace(fontFamily, `url(${file})`, { weight });
  document.fonts.add(face);
  return face.load();
}

function showFocusOfKeyboard() {
  const style = document.createElement('style');
  style.textContent = `
    :focus { outline: none; }
    :focus-visible { outline: 2px solid ${colors.info_4}; outline-offset: 2px; }
    input:focus-visible, textarea:focus-visible { outline: none; }
    :where(input:focus-visible, textarea:focus-visible) { box-shadow: 0 2px 0 ${colors.info_4}; }
  `;
  document.head.append(style);
}
