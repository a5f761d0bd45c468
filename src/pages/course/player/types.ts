import type { ReactNode, Ref } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

/** All in seconds. */
export interface ProgressReport {
  currentTime: number;
  /** How far the video is buffered. */
  playableDuration: number;
  seekableDuration: number;
}

export interface VideoHandle {
  setPaused: (paused: boolean) => void;
  /** Plays on, or from the beginning once the video has ended. `resetsDisplay` zeroes the times and the bar. */
  rePlay: (plays?: boolean, resetsDisplay?: boolean) => void;
  /** Plays from the beginning, with the controls and the buffering box shown. */
  reLoad: () => void;
  changeWindows: (full: boolean) => void;
  changeAllBox: () => void;
  changeSmallBox: () => void;
}

export interface BarColors {
  /** The played part. */
  speedColor?: string;
  /** The buffered part. */
  cachColor?: string;
  /** The track. */
  allSpeedColor?: string;
  dotColor?: string;
}

export interface VideoProps extends BarColors {
  url: string;
  /** Another id starts the video anew, also when its address is the same. */
  videoId?: string | number;
  /** Covers the box until the video's first picture is there. */
  poster?: string;
  autoPlay?: boolean;
  repeat?: boolean;
  /** False leaves the back button out of the small window. */
  showSmallCont?: boolean;
  /** Stands beside the back arrow. */
  backVideoName?: string;
  backVideoNameStyle?: StyleProp<TextStyle>;
  /** Drawn above the small window in place of the safe-area strip. */
  statusBar?: () => ReactNode;
  /** A tap on the video closes the keyboard. */
  hideKeyboard?: boolean;
  loadingText?: string;
  /** For a series: full screen gets a second row, with a next button and a list of episodes. */
  continuous?: boolean;
  nextBtnFun?: () => void;
  renderAllSeenList?: () => ReactNode;
  /** Makes it a preview, which stops for good after `noVipSecond` seconds. */
  VIPCONTS?: boolean;
  noVipSecond?: number;
  /** For the moving picture inside the box. */
  style?: StyleProp<ViewStyle>;
  /** The thin line that shows while the controls are hidden. */
  bottomSpeedColor?: string;
  /** The dot's ring while it is dragged. */
  dotBorderColor?: string;
  onProgress?: (report: ProgressReport) => void;
  onLoad?: (report: { duration: number }) => void;
  onBuffer?: (report: { isBuffering: boolean }) => void;
  onSeek?: (report: { currentTime: number }) => void;
  onReadyForDisplay?: () => void;
  onError?: () => void;
  onEnd?: () => void;
  onWindowChange?: (mode: 'full' | 'small') => void;
  /** The back button of the small window was pressed. */
  onSmallBack?: () => void;
  ref?: Ref<VideoHandle>;
}
