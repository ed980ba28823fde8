import type { LineDrawingProps } from '#/ui/assets/LineDrawing';
import { LineDrawing } from '#/ui/assets/LineDrawing';

export const CheckSvg = (props: LineDrawingProps) => (
  <LineDrawing {...props} path="M4.5 12.7l4.8 4.8L19.5 7" />
);
