import { StepPage } from '@/components/StepPage';
import { open } from '@/platform/navigation';
import { Button } from '@/ui/Button';
import { Field } from '@/ui/Field';

/** The name goes nowhere: there is no account yet that could take it. */
export default function SetUsernamePage() {
  return (
    <StepPage title="请更新您的用户名" caption="用户名唯一 先到先得">
      <Field placeholder="设置您的用户名" autoFocus />
      <Button title="完成" size={48} onPress={() => open('/pages/invite-code/wechat-login')} />
    </StepPage>
  );
}
