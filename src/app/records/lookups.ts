import type { Keyed } from './keyed';

/** Something that forms offer and that records name by its id. */
export interface Choice {
  id: string;
  name: string;
}

export interface CodedChoice extends Choice {
  code: string;
}

/** A code of schemes, within its group. The server also sends entries without an id: they are no choice. */
export interface SchemeCode extends CodedChoice {
  g_id: string;
  description?: string;
}

export interface City {
  pk_i_id: string;
  s_name: string;
}

export interface District extends Choice {
  id_city: string;
}

export interface Commune extends Choice {
  id_district: string;
}

/** An area or a group of outlets. */
export interface OutletSet {
  pk_i_id: string;
  s_name: string;
  key_code: string;
}

export interface OutletRank {
  pk_i_id: string;
  s_name: string;
  s_description: string;
}

/** A store of the company, with the domestic trades by which its employees sell. */
export interface BranchStore extends CodedChoice {
  list_domestic_trade?: { domestic_trade_id: string; code: string; name: string }[];
}

/** A distributor's depot with its own branches. */
export interface DepotBranch extends CodedChoice {
  branch_depot?: Keyed<CodedChoice> | CodedChoice[];
}

/** The depot or branch of the signed-in employee, as printed on receipts. */
export interface OwnBranch {
  id?: string;
  code?: string;
  name?: string;
  contact_phone?: string;
}

/** A group of consumers with its segments under "_" and their id. */
export interface ConsumerGroup extends Choice {
  list: Keyed<Choice>;
}

export interface ConsumerBrand extends Choice {
  /** Address of its picture. */
  image: string;
}

/** A group of credit terms with its terms under "_" and their id. */
export interface CreditTermGroup extends CodedChoice {
  list: Keyed<CreditTerm>;
}

export interface CreditTerm extends CodedChoice {
  term_day: string;
  /** "1": days from today; "2": days from the first of next month; "3": a month and days. */
  term_day_typeId: string;
  valueTypeId: string;
  /** The fee of the term. */
  fixed_amount: string;
  percent_amount: string;
  is_payment_required: string;
  /** "1": the percentage must be paid at once; "2": the fixed amount. */
  valueTypePaymentRequired: string;
  percent_amount_payment_required: string;
  fixed_amount_payment_required: string;
  is_delete: string;
}
