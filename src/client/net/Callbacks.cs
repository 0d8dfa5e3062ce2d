namespace Highmarch.Client;

/// <summary>Takes the reply of a request that went well.</summary>
public delegate void OkFunc(HashObject reply);

/// <summary>Takes the texts of a failure: message, error code and, mostly, feedback.</summary>
public delegate void ErrorFunc(string[] error);

/// <summary>Takes the message bytes of a protocol-buffer reply; null when it has none.</summary>
public delegate void GpbOk(byte[]? message);
