import { Alert } from '#/ui/components/Alert';
import { InfoModal } from '#/ui/components/InfoModal';
import { Text } from '#/ui/components/Text';
import { TextInput } from '#/ui/components/TextInput';
import { toastConfig } from '#/ui/components/toast/toastConfig';
import { colors, text, typography } from '#/ui/theme/theme';

/** Groups the design system's common components and tokens under one name. */
export const Corvane = {
  Alert,
  InfoModal,
  Text,
  TextInput,
  colors,
  text,
  toastConfig,
  typography,
} as const;
