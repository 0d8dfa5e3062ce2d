namespace Highmarch.Realm;

/// <summary>Ends a request with a clear "no". Whatever its handler changed until then is taken back.</summary>
/// <param name="code">One of <see cref="Constant.ErrorCode"/>. Those that every area needs have their names here, too.</param>
/// <param name="message">One line for the log; what a client wrote into it is cut.</param>
public sealed class Refusal(int code, string message, string feedback = "") : Exception(Given.Line(message, 200))
{
    public const int Reload = Constant.ErrorCode.Reload, LoginLost = Constant.ErrorCode.LoginLost;
    public const int BadRequest = Constant.ErrorCode.BadRequest, Unknown = Constant.ErrorCode.Unknown;
    public const int NotNow = Constant.ErrorCode.NotNow, NotBefore = Constant.ErrorCode.NotBefore, Over = Constant.ErrorCode.Over, Gone = Constant.ErrorCode.Gone;
    public const int Missing = Constant.ErrorCode.Missing, NoGems = Constant.ErrorCode.NoGems, NothingNear = Constant.ErrorCode.NothingNear;
    public const int NoName = Constant.ErrorCode.NoName, NameTaken = Constant.ErrorCode.NameTaken;
    public const int Failure = Constant.ErrorCode.Failure, NoSpace = Constant.ErrorCode.NoSpace;

    /// <summary>There is too little of something, and the player reads of what.</summary>
    public Refusal(Shortage missing, string message) : this(Missing, message, missing.ToString()) { }

    public int Code { get; } = code;
    public string Feedback { get; } = feedback;
}
