import { File } from 'expo-file-system';

/** Accepts a file URI or a bare path, because iOS returns both forms. */
export const localFile = (path: string) => new File(path.startsWith('/') ? `file://${path}` : path);
