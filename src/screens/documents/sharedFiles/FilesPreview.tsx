import { Suspense } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { ISharedFileType, type SharedFile } from '#/stores/navigation/sharedFiles';
import { Picture } from '#/ui/components/Picture';
import { lazy } from '#/ui/lazy';
import { colors } from '#/ui/theme/theme';

const PdfView = lazy(async () => ({ default: (await import('#/platform/PdfView')).PdfView }));

/** A strip of thumbnails of the shared files. */
export function FilesPreview({ files }: { files: SharedFile[] }) {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  // With three or more files, the screen's edge cuts one off as a hint that the strip scrolls.
  const size = { width: width * (files.length > 2 ? 0.36 : 0.39), height: width * 0.4 };
  return (
    <View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={[styles.strip, files.length === 1 && styles.single]}
      >
        {files.map(({ filePath, type }) => (
          <View
            key={filePath}
            role="img"
            aria-label={t('expenses:documents.document')}
            style={[styles.tile, size]}
          >
            {type === ISharedFileType.Image ? (
              <Picture
                label=""
                source={{ uri: filePath }}
                resizeMode="contain"
                style={StyleSheet.absoluteFill}
              />
            ) : (
              <Suspense>
                <PdfView isFirstPageOnly uri={filePath} onFailure={() => {}} />
              </Suspense>
            )}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { gap: 16, paddingHorizontal: 16, paddingTop: 10, paddingBottom: 40 },
  single: { flexGrow: 1, justifyContent: 'center' },
  tile: {
    borderRadius: 8,
    borderWidth: 1,
    borderColor: colors.light_neutral_3,
    overflow: 'hidden',
    backgroundColor: colors.dark_neutral_6,
  },
});
