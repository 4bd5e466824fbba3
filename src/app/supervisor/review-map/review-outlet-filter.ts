import type { LabelTable } from '../../core/labels/label-table';
import type { Option } from '../../core/ui/choice-field';
import { valuesOf } from '../../records/keyed';
import type { StoredDataSet } from '../../records/stored-data-set';

/** By what the outlets to review are searched: an id each, or an empty text for all. */
export interface ReviewOutletFilter {
  outelt_day: string;
  segment: string;
  channel: string;
  sub_channel: string;
  outlet_business: string;
  outlet_geo_location: string;
  outlet_cluster: string;
  domestic_trade: string;
}

export const noFilter: ReviewOutletFilter = {
  outelt_day: '',
  segment: '',
  channel: '',
  sub_channel: '',
  outlet_business: '',
  outlet_geo_location: '',
  outlet_cluster: '',
  domestic_trade: '',
};

export interface FilterField {
  name: keyof ReviewOutletFilter;
  label: string;
  options: readonly Option[];
}

/** The fields in the order in which they are offered. None narrows another. */
export function filterFields(set: StoredDataSet = {}, value_label: LabelTable): FilterField[] {
  const known = set.success ? set : {};
  const coded = (member: 'PlaceSegmentTop' | 'PlaceSegment' | 'outlet_business') =>
    valuesOf(known[member]).map(({ id, code, name }) => option(id, code, name));
  const sets = (member: 'outlet_group' | 'outlet_geo') =>
    valuesOf(known[member]).map(({ pk_i_id, key_code, s_name }) =>
      option(pk_i_id, key_code, s_name),
    );
  return [
    {
      name: 'outelt_day',
      label: value_label.outlet_day,
      options: valuesOf(known.outlet_day_full).map(({ id, name }) => ({
        value: String(id),
        text: name,
      })),
    },
    {
      name: 'domestic_trade',
      label: value_label.domestic_trade,
      options: valuesOf(known.domestic_trade).map(({ id, code, name }) => option(id, name, code)),
    },
    { name: 'segment', label: value_label.segment, options: coded('PlaceSegmentTop') },
    { name: 'channel', label: value_label.channel, options: coded('PlaceSegment') },
    { name: 'sub_channel', label: value_label.sub_channel, options: sets('outlet_group') },
    {
      name: 'outlet_business',
      label: value_label.outlet_business,
      options: coded('outlet_business'),
    },
    { name: 'outlet_geo_location', label: value_label.geo_location, options: sets('outlet_geo') },
    {
      name: 'outlet_cluster',
      label: value_label.cluster,
      options: valuesOf(known.outlet_rank).map(({ pk_i_id, s_name, s_description }) =>
        option(pk_i_id, s_name, s_description),
      ),
    },
  ];
}

function option(id: unknown, text: string, more: string): Option {
  return { value: String(id), text: `${text} (${more})` };
}
