import type { Handlers } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { commonDiseases, diseasesOf } from '../seed/diseases';

export const diseases: Handlers = {
  'GET /diseases/list': () => commonDiseases,

  'GET /diseases/cate-diseases': ({ input }) =>
    pageOf(diseasesOf(input.number('check_info_id')), input, (disease) => disease),

  'POST /diseases/search': ({ input }) => {
    const name = input.text('disease_name');
    const found = diseasesOf(input.number('check_type')).filter(({ c_name }) => c_name.includes(name));
    return pageOf(found, input, (disease) => disease);
  },
};
