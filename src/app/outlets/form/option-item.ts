/** A choice for a field of an outlet; what has no code repeats its name there. An empty id stands for none. */
export interface OptionItem {
  pk_i_id: string;
  s_name: string;
  key_code: string;
}
