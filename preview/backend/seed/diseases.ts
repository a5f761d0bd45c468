/** The diseases that cases and treatment opinions name, under the server's keys. The first has the id 801. */
export const diseases = [
  '肺隔离症',
  '支气管扩张',
  '急性心肌梗死',
  '高血压',
  '2型糖尿病',
  '急性缺血性脑卒中',
  '社区获得性肺炎',
  '心房颤动',
  '急性阑尾炎',
  '川崎病',
  '甲状腺结节',
  '慢性心力衰竭',
].map((name, index) => ({ id: 801 + index, c_name: name }));

export const findDiseases = (ids: number[]) =>
  ids.flatMap((id) => diseases.find((disease) => disease.id === id) ?? []);

export const diseasesNamed = (...names: string[]) => diseases.filter(({ c_name }) => names.includes(c_name));
