/** The map library is fetched with the first map, or in the background before. */
export const loadLeaflet = () => import('leaflet/dist/leaflet-src.esm.js');
