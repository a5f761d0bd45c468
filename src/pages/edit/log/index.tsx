import { useState } from 'react';

import { open, PageScroll, useOpen, usePage } from '@/platform/navigation';
import { Api } from '@/services/api';
import { Row } from '@/ui/Row';
import { Switch } from '@/ui/Switch';

import { loggedDays } from './parts/logFiles';
import { LogFrame } from './parts/LogFrame';

const TIME_TO_DELETE_MS = 1000;

export default function LogSwitchPage() {
  return (
    <LogFrame>
      <LogSwitch />
    </LogFrame>
  );
}

function LogSwitch() {
  const page = usePage();
  const [isOn, setOn] = useState(Api.isLogOn);
  const [days, setDays] = useState<string[]>([]);

  const listDays = () => loggedDays().then(setDays);
  useOpen(listDays);

  function toggle() {
    if (isOn) {
      Api.turnOffLog();
      page.later(TIME_TO_DELETE_MS, listDays);
    } else {
      Api.turnOnLog();
    }
    setOn(!isOn);
  }

  return (
    <PageScroll>
      <Row label="是否启动网络日志">
        <Switch label="是否启动网络日志" isOn={isOn} onToggle={toggle} />
      </Row>
      {days.map((date) => (
        <Row key={date} label={date} onPress={() => open('/pages/edit/log/list', { date })} />
      ))}
    </PageScroll>
  );
}
