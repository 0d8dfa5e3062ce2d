namespace Highmarch.Client;

/// <summary>What went wrong with the push socket.</summary>
public enum NetworkErrorCode { Undefined, StatusError, SerializeError, DeserializeError, ConnectError, SendError, ReceiveError, StreamError, UnknownOpcode }
