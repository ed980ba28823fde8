import CourierPrime700 from '@expo-google-fonts/courier-prime/700Bold/CourierPrime_700Bold.ttf';
import cyrillic from '@fontsource-variable/inter/files/inter-cyrillic-wght-normal.woff2';
import greek from '@fontsource-variable/inter/files/inter-greek-wght-normal.woff2';
import latinExtended from '@fontsource-variable/inter/files/inter-latin-ext-wght-normal.woff2';
import latin from '@fontsource-variable/inter/files/inter-latin-wght-normal.woff2';
import ranges from '@fontsource-variable/inter/unicode.json';
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useEffect, useState } from 'react';

import { reportError } from '#/platform/crashReporting';
import { colors, fontFamily } from '#/ui/theme/theme';

/** Whether the web font has loaded. Screens wait for it, so that text doesn't reflow. */
export function useThemeReady() {
  const [isReady, setIsReady] = useState(false);

  useEffect(() => {
    preparation.finally(() => setIsReady(true));
  }, []);

  return isReady;
}

/** This starts on import, before the first screen renders. */
const preparation = preparePage();

function preparePage() {
  stylePage();
  document.addEventListener('keydown', pressWithSpace);
  // Preload the icon fonts, because a font that is first requested offline is never retried.
  window.addEventListener('load', () => {
    for (const icons of [Ionicons, MaterialIcons]) icons.loadFont().catch(reportError);
  });
  // The browser loads these fonts only when a text needs them. The first is used only on card
  // faces.
  document.fonts.add(
    new FontFace('CourierPrime-Bold', `url(${CourierPrime700})`, { weight: '400 700' }),
  );
  addFace(latinExtended, ranges['latin-ext']);
  addFace(cyrillic, ranges.cyrillic);
  addFace(greek, ranges.greek);
  return addFace(latin, ranges.latin).load().catch(reportError);
}

function addFace(file: string, unicodeRange: string) {
  const face = new FontFace(fontFamily, `url(${file})`, { weight: '100 900', unicodeRange });
  document.fonts.add(face);
  return face;
}

/**
 * Adds keyboard focus rings, and stops the page from scrolling to a partly off-screen focused
 * element.
 */
function stylePage() {
  const style = document.createElement('style');
  style.textContent = `
    html { overflow: hidden; }
    body { overflow: clip; }
    :focus { outline: none; }
    :focus-visible { outline: 2px solid ${colors.info_4}; }
    :where(:focus-visible) { outline-offset: 2px; }
    input:focus-visible, textarea:focus-visible { outline: none; }
    :where(input:focus-visible, textarea:focus-visible) { box-shadow: 0 2px 0 ${colors.info_4}; }
  `;
  document.head.append(style);
}

/**
 * react-native-web activates only buttons with the space bar, but users expect it for these roles
 * too.
 */
function pressWithSpace(event: KeyboardEvent) {
  const { key, repeat, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || target instanceof HTMLInputElement) return;
  if (!target.matches('[role=checkbox], [role=radio], [role=switch], [role=tab]')) return;
  event.preventDefault();
  if (!repeat) target.click();
}
