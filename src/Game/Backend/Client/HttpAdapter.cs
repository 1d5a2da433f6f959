namespace Tumbrix.Backend;

/// <summary>Sends one request and brings back status and body, whatever they are.</summary>
public delegate Task<(int Status, byte[] Body)> HttpAdapter(HttpRequestMessage message);

/// <summary>Reaches the server, where that is not done by its address.</summary>
public delegate Task<Stream> Connect(CancellationToken cancel);
