/** What an imported .svg file is in tests: an element that draws nothing. */
export default 'Svg';
