/**
 * Passes the events of a WebSocket for binary messages to the caller's handlers until the caller
 * closes it.
 */
export interface SocketEvents {
  onOpen(): void;
  /** One whole binary message. */
  onMessage(bytes: Uint8Array): void;
  onError(reason: string): void;
  onClose(): void;
}

export interface Socket {
  send(bytes: Uint8Array): void;
  /** No more events follow. */
  close(): void;
}

export function openSocket(url: string, events: SocketEvents): Socket {
  const socket = new WebSocket(url);
  socket.binaryType = 'arraybuffer';
  socket.onopen = () => events.onOpen();
  // Text messages are dropped.
  socket.onmessage = ({ data }) => data instanceof ArrayBuffer && events.onMessage(new Uint8Array(data));
  socket.onerror = () => events.onError('The connection failed');
  socket.onclose = () => events.onClose();
  return {
    send(bytes) {
      // Bytes sent before the socket opens or after it closes are dropped, not queued.
      if (socket.readyState === WebSocket.OPEN) socket.send(bytes as Uint8Array<ArrayBuffer>);
    },
    close() {
      // Closing would still fire `onclose` later, so the handlers go first.
      socket.onopen = socket.onmessage = socket.onerror = socket.onclose = null;
      socket.close();
    },
  };
}
