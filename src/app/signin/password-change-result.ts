/** What the password change dialog hands back: 2 with the new password, 1 when it was only closed. */
export interface PasswordChangeResult {
  is_change: 1 | 2;
  new_password: string;
}
