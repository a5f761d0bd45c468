/*
 * Edits the profile's `intro` in the shared text page, over several lines.
 */
import { ProfileTextPage } from '../parts/ProfileTextPage';

export default function EditIntroPage() {
  return <ProfileTextPage field="intro" prompt="请输入签名" multiline />;
}
