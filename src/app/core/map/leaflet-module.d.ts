/** The module form of Leaflet; the package's main file is of an older form that bundles less well. */
declare module 'leaflet/dist/leaflet-src.esm.js' {
  export * from 'leaflet';
}
