/** Painted icons in markup: "gi:envelope.gold", small ones "gi:envelope.gold@32". */
export const glyphAddress = /gi:([a-z\d-]+)\.([a-z]+\d?)(?:@(\d+))?/;
