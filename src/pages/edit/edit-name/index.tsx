/*
 * Edits the profile's `nickName` in the shared text page, without `multiline`.
 */
import { ProfileTextPage } from '../parts/ProfileTextPage';

export default function EditNamePage() {
  return <ProfileTextPage field="nickName" prompt="请输入名称" />;
}
