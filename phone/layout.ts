// Lists draw nothing until they have measured their rows, so the views need real frames. Yoga works them out.
import type { loadYoga, MeasureFunction, Node } from 'yoga-layout/load';

import { display, isText, isTextBox, type NativeView, wordsOf } from './views';

export type Yoga = Awaited<ReturnType<typeof loadYoga>>;

const NO_FRAME = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };

type Setter = (node: Node, value: unknown) => void;

const capitalized = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

/** How each style that bears on the layout is handed to Yoga, whose setters and constants follow the styles' names. */
function settersOf(yoga: Yoga) {
  const constant = (name: string) => Reflect.get(yoga, name.toUpperCase().replace('-', '_')) ?? 0;
  const call = (node: Node, name: string, ...args: unknown[]) =>
    Reflect.get(node, `set${name}`).apply(node, args);
  const keyword =
    (name: string, family: string): Setter =>
    (node, value) =>
      call(node, name, constant(`${family}_${value}`));
  const sided =
    (name: string, side: string): Setter =>
    (node, value) =>
      call(node, name, constant(side), value);

  const setters: Record<string, Setter> = {
    alignItems: keyword('AlignItems', 'align'),
    alignSelf: keyword('AlignSelf', 'align'),
    display: keyword('Display', 'display'),
    flexDirection: keyword('FlexDirection', 'flex_direction'),
    flexWrap: keyword('FlexWrap', 'wrap'),
    justifyContent: keyword('JustifyContent', 'justify'),
    overflow: keyword('Overflow', 'overflow'),
    position: keyword('PositionType', 'position_type'),
    inset: sided('Position', 'edge_all'),
    gap: sided('Gap', 'gutter_all'),
    rowGap: sided('Gap', 'gutter_row'),
    columnGap: sided('Gap', 'gutter_column'),
  };
  const sizes = ['width', 'minWidth', 'maxWidth', 'height', 'minHeight', 'maxHeight', 'aspectRatio'];
  for (const style of [...sizes, 'flex', 'flexGrow', 'flexShrink', 'flexBasis']) {
    setters[style] = (node, value) => call(node, capitalized(style), value);
  }
  const edges = ['left', 'top', 'right', 'bottom'];
  for (const edge of edges) setters[edge] = sided('Position', `edge_${edge}`);
  for (const edge of [...edges, 'horizontal', 'vertical', '']) {
    const side = `edge_${edge || 'all'}`;
    setters[`margin${capitalized(edge)}`] = sided('Margin', side);
    setters[`padding${capitalized(edge)}`] = sided('Padding', side);
    setters[`border${capitalized(edge)}Width`] = sided('Border', side);
  }
  return setters;
}

/** There are no fonts here: a Chinese character counts as a square, any other character as half of one. */
function estimateText(view: NativeView): MeasureFunction {
  const em = Number(view.props.fontSize ?? 14);
  const lineHeight = Number(view.props.lineHeight ?? em * 1.2);
  const mostLines = Number(view.props.numberOfLines) || Infinity;
  const paragraphs = wordsOf(view)
    .split('\n')
    .map((words) => (words.length - (words.match(/[ -~]/g)?.length ?? 0) / 2) * em);

  return (available) => {
    const width = Math.min(
      Math.max(...paragraphs),
      Number.isNaN(available) ? Infinity : Math.max(available, em),
    );
    const lines = paragraphs.reduce((sum, length) => sum + (Math.ceil(length / width) || 1), 0);
    return { width, height: Math.min(lines, mostLines) * lineHeight };
  };
}

/** Keeps a Yoga node for each view. A subtree that React has not cloned keeps its nodes, and is not measured again. */
export function createLayout(yoga: Yoga) {
  const setters = settersOf(yoga);
  const config = yoga.Config.create();
  config.setErrata(yoga.ERRATA_ALL); // React Native's own choice
  config.setPointScaleFactor(display.scale);
  const placed = new Map<number, { view: NativeView; node: Node }>();

  /** Lays out `root` over the whole display, in place of the former root of the same tag. */
  function layOut(root: NativeView) {
    const reused = new Set<NativeView>();
    const former = placed.get(root.tag);
    const replaced: Node[] = [];

    function place(view: NativeView): Node {
      const known = placed.get(view.tag);
      if (known?.view === view) {
        reused.add(view);
        known.node.getParent()?.removeChild(known.node);
        return known.node;
      }
      if (known) replaced.push(known.node);
      const node = yoga.Node.create(config);
      placed.set(view.tag, { view, node });
      for (const [style, value] of Object.entries(view.props))
        if (value != null) setters[style]?.(node, value);
      if (isText(view) || isTextBox(view)) node.setMeasureFunc(estimateText(view));
      else view.children.forEach((child, index) => node.insertChild(place(child), index));
      return node;
    }

    function forgetRemoved(view: NativeView) {
      if (reused.has(view)) return;
      view.children.forEach(forgetRemoved);
      const known = placed.get(view.tag);
      if (known?.view !== view) return;
      placed.delete(view.tag);
      replaced.push(known.node);
    }

    const node = place(root);
    if (former) forgetRemoved(former.view);
    for (const unused of replaced) unused.free();
    node.calculateLayout(display.width, display.height);
  }

  /** `x` and `y` count from the parent, `pageX` and `pageY` from the display's corner. */
  function frameOf(tag: number) {
    const node = placed.get(tag)?.node;
    if (!node) return NO_FRAME;
    const { left: x, top: y, width, height } = node.getComputedLayout();
    const frame = { x, y, width, height, pageX: x, pageY: y };
    for (let parent = node.getParent(); parent; parent = parent.getParent()) {
      frame.pageX += parent.getComputedLeft();
      frame.pageY += parent.getComputedTop();
    }
    return frame;
  }

  return { layOut, frameOf };
}
