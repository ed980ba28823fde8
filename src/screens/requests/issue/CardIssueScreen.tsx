import { CardIssue } from './CardIssue';

export default function CardIssueScreen() {
  return <CardIssue />;
}
