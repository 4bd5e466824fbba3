export interface Commune {
  id: string;
  name: string;
  id_district: string;
  latitude: number;
  longitude: number;
  /** Half the width of the area in which outlets are scattered, in degrees. */
  spread: number;
}

export const CITIES = [
  { pk_i_id: '12', s_name: 'Phnom Penh' },
  { pk_i_id: '8', s_name: 'Kandal' },
];

type CommunePlace = [name: string, latitude: number, longitude: number, spread?: number];

type DistrictPlaces = [district: string, communes: CommunePlace[]];

const PHNOM_PENH: DistrictPlaces[] = [
  [
    'Chamkar Mon',
    [
      ['Tonle Basak', 11.549, 104.9295],
      ['Tuol Tumpung Ti Muoy', 11.5395, 104.9155],
      ['Phsar Daeum Thkov', 11.5325, 104.923],
      ['Boeng Trabaek', 11.5415, 104.921],
    ],
  ],
  [
    'Doun Penh',
    [
      ['Phsar Thmei Ti Muoy', 11.5695, 104.921],
      ['Phsar Kandal Ti Pir', 11.5665, 104.927],
      ['Srah Chak', 11.582, 104.918],
      ['Voat Phnum', 11.577, 104.923],
    ],
  ],
  [
    'Prampir Meakkakra',
    [
      ['Ou Ruessei Ti Buon', 11.5635, 104.9135],
      ['Mittapheap', 11.565, 104.906],
      ['Veal Vong', 11.559, 104.9075],
    ],
  ],
  [
    'Boeng Keng Kang',
    [
      ['Boeng Keng Kang Ti Muoy', 11.5505, 104.924],
      ['Boeng Keng Kang Ti Bei', 11.5475, 104.917],
      ['Olympic', 11.551, 104.912],
    ],
  ],
  [
    'Tuol Kouk',
    [
      ['Boeng Kak Ti Muoy', 11.581, 104.9055],
      ['Tuek Lak Ti Bei', 11.5655, 104.8935],
      ['Phsar Depou Ti Pir', 11.567, 104.901],
    ],
  ],
  [
    'Mean Chey',
    [
      ['Stueng Mean Chey', 11.5335, 104.894, 0.009],
      ['Boeng Tumpun Ti Muoy', 11.526, 104.91, 0.007],
      ['Chak Angrae Leu', 11.512, 104.925, 0.007],
    ],
  ],
  [
    'Ruessei Kaev',
    [
      ['Tuol Sangkae Ti Muoy', 11.599, 104.904, 0.008],
      ['Kilomaetr Lekh Prammuoy', 11.615, 104.9, 0.008],
      ['Chrang Chamreh Ti Pir', 11.64, 104.878, 0.007],
    ],
  ],
  [
    'Saensokh',
    [
      ['Phnom Penh Thmei', 11.585, 104.881, 0.011],
      ['Tuek Thla', 11.565, 104.874, 0.01],
      ['Khmuonh', 11.606, 104.858, 0.011],
    ],
  ],
  [
    'Pou Saenchey',
    [
      ['Chaom Chau Ti Muoy', 11.534, 104.833, 0.012],
      ['Kakab Ti Pir', 11.552, 104.86, 0.009],
    ],
  ],
  [
    'Chbar Ampov',
    [
      ['Chbar Ampov Ti Pir', 11.5295, 104.95, 0.007],
      ['Nirouth', 11.528, 104.968, 0.008],
      ['Praek Pra', 11.506, 104.962, 0.008],
    ],
  ],
  [
    'Chrouy Changvar',
    [
      ['Chrouy Changvar', 11.588, 104.9385, 0.005],
      ['Preaek Lieb', 11.635, 104.928, 0.01],
    ],
  ],
  [
    'Dangkao',
    [
      ['Dangkao', 11.499, 104.882, 0.012],
      ['Cheung Aek', 11.486, 104.902, 0.01],
    ],
  ],
];

/** The next town: an outlet that is found there can be registered. */
const KANDAL: DistrictPlaces[] = [
  [
    'Ta Khmau',
    [
      ['Ta Khmau', 11.4815, 104.947, 0.008],
      ['Preaek Ruessei', 11.468, 104.957, 0.008],
    ],
  ],
];

const districtsOf = (id_city: string, places: DistrictPlaces[]) =>
  places.map(([name], index) => ({ id: districtId(id_city, index), name, id_city }));

const communesOf = (id_city: string, places: DistrictPlaces[]): Commune[] =>
  places.flatMap(([, communes], district) =>
    communes.map(([name, latitude, longitude, spread = 0.005], index) => {
      const id_district = districtId(id_city, district);
      return { id: `${id_district}0${index + 1}`, name, id_district, latitude, longitude, spread };
    }),
  );

const districtId = (id_city: string, index: number) => String(Number(id_city) * 100 + index + 1);

export const DISTRICTS = [...districtsOf('12', PHNOM_PENH), ...districtsOf('8', KANDAL)];

/** Where the merchant's outlets are. */
export const MARKET = communesOf('12', PHNOM_PENH);

export const COMMUNES: readonly Commune[] = [...MARKET, ...communesOf('8', KANDAL)];
