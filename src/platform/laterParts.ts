// This installs Expo's loader for lazy chunks, which browsers need as early as the first
// translations.
import 'expo';
