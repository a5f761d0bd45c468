import { Component, type ReactNode } from 'react';

interface Props {
  children: ReactNode;
  fallback?: (retry: () => void) => ReactNode;
  onError?: (error: unknown) => void;
}

/** Keeps a fault in drawing from taking the whole app with it. */
export class Boundary extends Component<Props, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  componentDidCatch(error: unknown) {
    this.props.onError?.(error);
  }

  render() {
    if (!this.state.failed) return this.props.children;
    return this.props.fallback?.(() => this.setState({ failed: false }));
  }
}
