import type { LineDrawingProps } from '#/ui/assets/LineDrawing';
import { LineDrawing } from '#/ui/assets/LineDrawing';

export const X = (props: LineDrawingProps) => (
  <LineDrawing {...props} path="M6 6l12 12M18 6L6 18" />
);
