import { createStyles } from '@/platform/size';
import { TextInput, type TextInputProps } from '@/ui/Field';
import { Row } from '@/ui/Row';

interface InputRowProps extends Omit<TextInputProps, 'style'> {
  label: string;
  required?: boolean;
}

/** A row of a form whose value is typed in one line. */
export function InputRow({ label, required, ...input }: InputRowProps) {
  return (
    <Row form label={label} required={required}>
      <TextInput {...input} style={styles.input} />
    </Row>
  );
}

const styles = createStyles({
  input: { flex: 1, height: 55, textAlign: 'right' },
});
