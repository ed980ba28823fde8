import { Component, type ReactNode } from 'react';

import { reportError } from '#/platform/crashReporting';

interface Props {
  /** Takes the place of everything once a part of it can't be drawn. */
  fallback: ReactNode;
  children: ReactNode;
}

/** Without it, one record that a screen stumbles over closes the whole app. */
export class ErrorBoundary extends Component<Props> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    reportError(error);
  }

  override render() {
    return this.state.hasFailed ? this.props.fallback : this.props.children;
  }
}
