export { ClassDataHeader, SpecialDataHeader } from './categoryCards';
export { documentKindOf } from './documentKind';
export { SourceItem } from './SourceItem';
