import { useState } from 'react';

import { fields } from '@/base/fields';
import { NavigationBar } from '@/components/NavigationBar';
import { isFetching, PagedList, SafeAreaFooter, usePagedListLoader } from '@/components/PagedList';
import { WalletFlow } from '@/models/WalletFlow';
import { open } from '@/platform/navigation';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { LoadingRow } from '@/ui/CollapsibleTabs';

import { useBalance } from './balance/useBalance';
import { Header } from './flows/Header';
import { Item } from './flows/Item';

export default function WalletPage() {
  const wallet = useBalance();
  const [hasShortPage, setHasShortPage] = useState(false);
  const flows = usePagedListLoader({
    requestMethod: Api.walletWaterList,
    handleData(data) {
      const rows = rowsAs(WalletFlow.parseJson)(data);
      setHasShortPage(rows.length < fields(data).count('per_page'));
      return rows;
    },
  });

  return (
    <>
      <NavigationBar title="钱包" />
      <PagedList
        loader={flows}
        keyExtractor={({ id }, position) => `${id}_${position}`}
        renderItem={(flow) => <Item item={flow} />}
        header={
          <Header
            wallet={wallet}
            onPress={() => open('/pages/wallet/withdraw', { amount: wallet?.amount })}
          />
        }
        footer={isFetching(flows) ? <LoadingRow wordless /> : <SafeAreaFooter />}
        loading={null}
        empty={null}
        pullDown={false}
        onEndReached={() => !hasShortPage && flows.getData('more')}
      />
    </>
  );
}
