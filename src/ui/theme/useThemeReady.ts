/** Phones are always ready, because the app embeds the font (see "expo-font" in app.json). */
export const useThemeReady = () => true;
