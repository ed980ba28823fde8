/** The typeface is built into the phone's app (see "expo-font" in app.json). */
export const useThemeReady = () => true;
