import { RemainingTime } from '#/ui/components/RemainingTime';
import { TimerStyle } from '#/screens/confirmations/styles';

/** What the countdown of a confirmation says. Whole hours don't show. */
export function TimerChildren({ remainingTime }: { remainingTime?: number }) {
  return <RemainingTime remainingTime={remainingTime} style={TimerStyle.time} />;
}
