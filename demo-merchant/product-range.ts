/** What the merchant sells: invented brands, their kinds and the packs in which they come. */
export interface Pack {
  /** What one item is: "Can 330 ml". */
  item: string;
  /** The unit in which the pack is ordered. */
  unit: string;
  /** Items in one unit. */
  items: number;
  /** Price of one unit in dollars. */
  price: number;
}

export interface ProductGroup {
  id: string;
  name: string;
  /** Colour of the group's products in their pictures. */
  colour: string;
  brands: readonly string[];
  kinds: readonly string[];
  packs: readonly Pack[];
}

const pack = (item: string, unit: string, items: number, price: number): Pack => ({
  item,
  unit,
  items,
  price,
});

/** Brands of other makers, which outlets sell as well. */
export const RIVAL_BRANDS = ['Kangkeb', 'Andaeuk'];

export const PRODUCT_GROUPS: readonly ProductGroup[] = [
  {
    id: '1',
    name: 'Beer',
    colour: '#d99a1c',
    brands: ['Romdeng', 'Kravanh', 'Phnom Sor', 'Damrei'],
    kinds: ['Lager', 'Premium', 'Light', 'Black', 'Wheat', 'Zero'],
    packs: [
      pack('Can 330 ml', 'Case', 24, 12.5),
      pack('Bottle 640 ml', 'Crate', 12, 14.4),
      pack('Can 500 ml', 'Case', 12, 9.6),
      pack('Keg 20 l', 'Keg', 1, 38),
    ],
  },
  {
    id: '2',
    name: 'Soft drinks',
    colour: '#c8372d',
    brands: ['Sbai', 'Rumduol', 'Tik Tik', 'Krama'],
    kinds: ['Cola', 'Orange', 'Lime', 'Sarsi', 'Lychee', 'Grape'],
    packs: [
      pack('Can 330 ml', 'Case', 24, 8.4),
      pack('PET 500 ml', 'Case', 24, 9.9),
      pack('PET 1.5 l', 'Pack', 6, 6.3),
      pack('Glass 250 ml', 'Crate', 24, 5.8),
    ],
  },
  {
    id: '3',
    name: 'Energy drinks',
    colour: '#2b50a8',
    brands: ['Khla Kla', 'Moha Reak', 'Runteah', 'Ksae'],
    kinds: ['Original', 'Ginseng', 'Honey', 'Sugar Free', 'Sparkling', 'Guarana'],
    packs: [
      pack('Can 250 ml', 'Case', 24, 10.2),
      pack('Bottle 150 ml', 'Pack', 50, 15.5),
      pack('PET 400 ml', 'Case', 24, 11.7),
      pack('Can 330 ml', 'Case', 24, 12.9),
    ],
  },
  {
    id: '4',
    name: 'Drinking water',
    colour: '#3b9fd0',
    brands: ['Tuk Sros', 'Prek Thmor', 'Sralao', 'Chrap'],
    kinds: ['Purified', 'Mineral', 'Alkaline', 'Sparkling', 'Kids', 'Sport'],
    packs: [
      pack('PET 500 ml', 'Case', 24, 2.6),
      pack('PET 1.5 l', 'Pack', 12, 3.4),
      pack('PET 350 ml', 'Case', 24, 2.2),
      pack('Jug 20 l', 'Jug', 1, 1.25),
    ],
  },
  {
    id: '5',
    name: 'Tea and coffee',
    colour: '#7a4e2d',
    brands: ['Phka Te', 'Mondul', 'Phnom Kafe', 'Slek'],
    kinds: ['Green Tea', 'Lemon Tea', 'Iced Coffee', 'Latte', 'Chrysanthemum', 'Milk Tea'],
    packs: [
      pack('PET 450 ml', 'Case', 24, 10.8),
      pack('Can 240 ml', 'Case', 30, 13.2),
      pack('Sachet 18 g', 'Box', 30, 4.75),
      pack('Bag 500 g', 'Box', 10, 27.5),
    ],
  },
  {
    id: '6',
    name: 'Juice and soy milk',
    colour: '#6f9c34',
    brands: ['Chamka', 'Sandek', 'Svay Chanti', 'Phle'],
    kinds: ['Soy', 'Mango', 'Guava', 'Sugar Cane', 'Coconut', 'Mixed Fruit'],
    packs: [
      pack('Carton 200 ml', 'Case', 48, 13.8),
      pack('Can 300 ml', 'Case', 24, 9.3),
      pack('Carton 1 l', 'Case', 12, 15.6),
      pack('PET 350 ml', 'Case', 24, 11.1),
    ],
  },
  {
    id: '7',
    name: 'Noodles and snacks',
    colour: '#d8672a',
    brands: ['Mi Chnganh', 'Krob Krob', 'Nom Pich', 'Sach Ang'],
    kinds: ['Beef', 'Tom Yum', 'Chicken', 'Shrimp', 'Seaweed', 'Chilli'],
    packs: [
      pack('Pack 65 g', 'Carton', 30, 5.9),
      pack('Cup 60 g', 'Carton', 24, 9.4),
      pack('Bag 30 g', 'Carton', 60, 11.5),
      pack('Family Bag 120 g', 'Carton', 20, 13.6),
    ],
  },
  {
    id: '8',
    name: 'Home care',
    colour: '#7b4aa3',
    brands: ['Sa-at', 'Phle Kraloch', 'Ponleu', 'Rolum'],
    kinds: ['Lemon', 'Lavender', 'Fresh', 'Antibacterial', 'Jasmine', 'Sensitive'],
    packs: [
      pack('Powder 800 g', 'Carton', 12, 18.9),
      pack('Dish Liquid 750 ml', 'Carton', 12, 14.7),
      pack('Sachet 40 g', 'Strip', 12, 1.1),
      pack('Softener 1.8 l', 'Carton', 6, 21.3),
    ],
  },
];
