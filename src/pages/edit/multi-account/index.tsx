import { delay } from '@/base/delay';
import { fields } from '@/base/fields';
import { User, useCurrentUser } from '@/models/User';
import { confirm, withLoading } from '@/platform/dialogs';
import { mayCloseAll } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, dataOf, succeeded } from '@/services/response';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { Row } from '@/ui/Row';
import { restartApp } from '@/utils/account/enterApp';
import { useLoaded } from '@/utils/loading/useLoaded';

import { AccountList } from '../parts/AccountList';
import { GroupHeader } from '../parts/GroupHeader';
import { RestrictedTo } from '../parts/RestrictedTo';

const RESTART_AFTER_MS = 1000;
const MAIN_ACCOUNT = '';

const readAccounts = (data: unknown) => ({
  main: User.parseJson(fields(data).raw('parent')),
  others: fields(data).list('sons', User.parseJson),
});

const agrees = (content: string) => confirm({ title: '提示', content });

const mayCreateAccounts = (user: User) =>
  user.hasFullAccountRight && user.personal_auth !== 2 && !Number(user.parentUserId);

/** The restart comes whichever page is in front by then: the session is already the other account's. */
async function restartAs(userId: string) {
  if (!(await Api.switchAccountLogin({ userId }))) return;
  await delay(RESTART_AFTER_MS);
  await restartApp();
}

export default function MultiAccountPage() {
  return (
    <RestrictedTo right={(user) => user.allowVirturlAccount}>
      <AccountManager />
    </RestrictedTo>
  );
}

function AccountManager() {
  const me = useCurrentUser();
  const { value: accounts, need, update, reload } = useLoaded(Api.accountList, readAccounts);
  const main = accounts?.main;
  const isMain = main?.id === me?.id;

  const [switchTo] = useSubmitOnce(async (userId: string, question: string) => {
    if ((await agrees(question)) && (await mayCloseAll())) await withLoading(restartAs(userId));
  });

  const [create] = useSubmitOnce(async () => {
    // A list that has not come could not show the new account, and the next tap would create another.
    if (!(await need()) || !(await agrees('确认要创建一个新账号吗？'))) return;
    const response = await withLoading(attempt(Api.createSubAccount()));
    // A lost response may have been that of a success.
    if (!succeeded(response)) return reload();
    const created = User.parseJson(dataOf(response));
    update((former) => ({ ...former, others: [created, ...former.others] }));
  });

  function choose({ id }: User) {
    if (id !== me?.id) void switchTo(id, '确认切换到该账号吗？');
  }

  return (
    <>
      <AccountList title="子账号" users={accounts?.others ?? []} onChoose={choose}>
        <GroupHeader title="主账号" />
        {main && (
          <Row
            label={main.nickName}
            value={isMain ? '当前账号' : ''}
            arrow={!isMain}
            onPress={() => choose(main)}
          />
        )}
        <Row last label="切回主账号" onPress={() => switchTo(MAIN_ACCOUNT, '确认切换到主账号吗？')} />
      </AccountList>
      {me && mayCreateAccounts(me) && (
        <BottomBar kind="buttons" bare>
          <Button title="创建新账号" onPress={create} style={styles.create} />
        </BottomBar>
      )}
    </>
  );
}

const styles = createStyles({
  create: { flex: 1 },
});
