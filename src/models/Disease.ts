import { CircleInfo } from './CircleInfo';
import { postChanged, postEvents } from './postEvents';
import { record } from './record';
import { SUMMARY_LENGTH, withoutLineBreaks } from './summary';

/** An entry of the disease and medicine assistant; also the diagnosis label of a case or an opinion. */
export class Disease extends record((from) => ({
  id: from.text('id'),
  chinaName: from.text('c_name'),
  englishName: from.text('e_name'),
  icd: from.text('ICD'),
  alias: from.text('alias'),
  contentShort: withoutLineBreaks(from.text('summarize')).slice(0, SUMMARY_LENGTH),
  /** `value` names the section of the entry's details that the tab shows. */
  tab_list: from.each('tab_list', (tab) => ({ title: tab.text('title'), value: tab.text('value') })),
  /** Its department. */
  cate_info: { name: from.at('cate_ancestry').text('name') },
  category: { name: from.at('category').text('name') },
  cate_list_string: from.each('cate_list', (category) => category.text('name')).join('>'),
  circle_info: from.maybe('circle_info', CircleInfo.parseJson),
  isCollected: from.flag('is_collected'),
  isMedicine: from.flag('is_medicine'),
  /** A medicine's dosage form. */
  reagent_type: from.text('reagent_type'),
  /** What a medicine is given for. */
  diseases: from.each('diseases', (disease) => ({ id: disease.text('id'), c_name: disease.text('c_name') })),
  /** Set by the disease picker. */
  isSelected: false,
  /** On an announced copy: the change concerns the picker's list of common diseases. */
  inCommonList: false,
})) {
  static parseJson = (json: unknown) => new Disease(json);

  static readonly Event = postEvents;
  static NotifyPostChanged = (disease: Disease, inCommonList = false) =>
    postChanged.tell(disease.with({ inCommonList }));
}
