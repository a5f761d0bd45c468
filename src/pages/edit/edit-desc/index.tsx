/*
 * Edits the profile's `desc` in the shared text page, over several lines.
 */
import { ProfileTextPage } from '../parts/ProfileTextPage';

export default function EditDescriptionPage() {
  return <ProfileTextPage field="desc" prompt="请输入简介" multiline />;
}
