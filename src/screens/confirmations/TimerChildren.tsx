import { RemainingTime } from '#/ui/components/RemainingTime';
import { TimerStyle } from '#/screens/confirmations/styles';

/** The text inside a confirmation's countdown. It shows minutes and seconds, but not hours. */
export function TimerChildren({ remainingTime }: { remainingTime?: number }) {
  return <RemainingTime remainingTime={remainingTime} style={TimerStyle.time} />;
}
