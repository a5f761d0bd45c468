export { ClassDataHeader, SpecialDataHeader } from './categoryCards';
export { type DocumentKind, documentKindOf } from './documentKind';
export { SourceItem } from './SourceItem';
