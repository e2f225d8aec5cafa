/** Reads numbers from a block of bytes, little-endian, one after the other. */
export class ByteReader {
  position = 0;
  private readonly view: DataView;

  constructor(private readonly bytes: Uint8Array) {
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  }

  get length(): number {
    return this.bytes.length;
  }

  uint16(): number {
    return this.view.getUint16(this.skip(2), true);
  }

  ascii(length: number): string {
    return String.fromCharCode(...this.block(length));
  }

  /** A view, not a copy. */
  block(length: number): Uint8Array {
    const start = this.skip(length);
    return this.bytes.subarray(start, start + length);
  }

  private skip(length: number): number {
    const start = this.position;
    if (start + length > this.bytes.length) throw new RangeError(`Only ${this.bytes.length} bytes`);
    this.position += length;
    return start;
  }
}

/** A queue of bytes: appended at its end, read from its start. */
export class ByteBuffer {
  private bytes = new Uint8Array(1024);
  private start = 0;
  private end = 0;

  /** Bytes not read yet. */
  get length(): number {
    return this.end - this.start;
  }

  append(block: Uint8Array): void {
    this.makeRoom(block.length);
    this.bytes.set(block, this.end);
    this.end += block.length;
  }

  /** Reads without removing anything. Use it at once: the next append overwrites the bytes. */
  peek(): ByteReader {
    return new ByteReader(this.bytes.subarray(this.start, this.end));
  }

  skip(length: number): void {
    this.start = Math.min(this.start + length, this.end);
  }

  clear(): void {
    this.start = 0;
    this.end = 0;
  }

  private makeRoom(length: number): void {
    if (this.end + length <= this.bytes.length) return;
    const roomy = this.length + length <= this.bytes.length / 2;
    const target = roomy ? this.bytes : new Uint8Array((this.length + length) * 2);
    target.set(this.bytes.subarray(this.start, this.end));
    this.bytes = target;
    this.end -= this.start;
    this.start = 0;
  }
}
