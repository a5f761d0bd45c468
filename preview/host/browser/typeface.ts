// A browser places a line by the first font that it finds. On Linux that is a Latin one, beside which Chinese
// sits a pixel too high in tags and buttons; so that font gets the heights of the Chinese one.
const CHINESE_HEIGHTS = { ascentOverride: '116%', descentOverride: '29%' };

const faces = { '100 500': 'Liberation Sans', '600 900': 'Liberation Sans Bold' };

for (const [weight, name] of Object.entries(faces)) {
  const face = new FontFace('Helvetica', `local("${name}")`, { ...CHINESE_HEIGHTS, weight, display: 'swap' });
  document.fonts.add(face);
}

// On a phone a box for several lines grows with its text.
const growingBoxes = new CSSStyleSheet();
growingBoxes.replaceSync('textarea { field-sizing: content }');
document.adoptedStyleSheets.push(growingBoxes);
