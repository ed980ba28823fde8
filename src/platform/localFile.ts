import { File } from 'expo-file-system';

/** An iPhone also names files by their bare path. */
export const localFile = (path: string) => new File(path.startsWith('/') ? `file://${path}` : path);
