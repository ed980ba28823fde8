import { Component, type ReactNode } from 'react';

import { reportError } from '#/platform/crashReporting';
import { retryFailedLoads } from '#/ui/lazy';

interface Props {
  /** Rendered instead of the children after a render error. `retry` mounts them again. */
  fallback: (retry: () => void) => ReactNode;
  children: ReactNode;
}

export class ErrorBoundary extends Component<Props> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    reportError(error);
  }

  private readonly retry = () => {
    retryFailedLoads();
    this.setState({ hasFailed: false });
  };

  override render() {
    return this.state.hasFailed ? this.props.fallback(this.retry) : this.props.children;
  }
}
