import type { LineDrawingProps } from '#/ui/assets/LineDrawing';
import { LineDrawing } from '#/ui/assets/LineDrawing';

export const Undo = (props: LineDrawingProps) => (
  <LineDrawing {...props} path="M8.5 4.5L4 9l4.5 4.5M4.5 9H14a6 6 0 0 1 0 12h-4" />
);
