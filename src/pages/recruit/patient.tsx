/*
 * Shows one patient's application: a sheet of labelled facts, the description of the illness and
 * the pictures. The opener passes the whole record as JSON text in `item`, which is turned into a
 * `RecruitPatient` on each render.
 */
import { View } from 'react-native';

import { fromJsonText } from '@/base/fields';
import { color, radius, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { ImageGrid } from '@/components/PostItem/media/ImageGrid';
import { RecruitPatient } from '@/models/RecruitPatient';
import { PageScroll, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

import { RecordSheet } from './assistant/RecordSheet';

/** `ImageGrid` counts in units of a design twice as wide. */
const GRID_MARGIN = 2 * space.form;

/** A patient's application. The query holds all of it; nothing is requested or stored. */
export default function PatientPage() {
  const { item = '' } = useQuery<'/pages/recruit/patient'>();
  const patient = RecruitPatient.parseJson(fromJsonText(item));
  // The keys are the labels themselves, and an object keeps such keys in the order written here. A
  // falsy `isFemale` reads 男, so there is no third wording.
  const rows = {
    姓名: patient.name,
    性别: patient.isFemale ? '女' : '男',
    年龄: patient.age,
    手机号: patient.phone,
    确诊疾病: patient.diseaseName,
    所在地区: patient.address,
  };

  return (
    <>
      <NavigationBar title="患者信息" />
      <PageScroll contentContainerStyle={styles.content}>
        <RecordSheet rows={rows} heading="病情描述">
          <View style={styles.description}>
            <Text color="ink2">{patient.description}</Text>
          </View>
        </RecordSheet>
        <ImageGrid medias={patient.images} marginH={GRID_MARGIN} />
      </PageScroll>
    </>
  );
}

/**
 * The minimum height keeps the box visible for an empty description; a longer text makes it grow.
 */
const styles = createStyles({
  content: { paddingBottom: 44 },
  description: { minHeight: 72, padding: 12, borderRadius: radius.box, backgroundColor: color.fill },
});
