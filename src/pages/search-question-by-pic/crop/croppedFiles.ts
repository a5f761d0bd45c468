/** The files that the crop view has made in this run. Only these are searched with: a link could name any other. */
export const croppedFiles = new Set<string>();
