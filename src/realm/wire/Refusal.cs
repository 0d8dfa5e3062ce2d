namespace Highmarch.Realm;

/// <summary>Ends a request with a clear "no". Whatever its handler changed until then is taken back.</summary>
/// <param name="message">One line for the log; what a client wrote into it is cut.</param>
public sealed class Refusal(int code, string message, string feedback = "") : Exception(Given.Line(message, 200))
{
    /// <summary>The request makes no sense. The client shows its general error text.</summary>
    public const int BadRequest = 400;
    /// <summary>The client is to reload, and to sign up anew.</summary>
    public const int Reload = Constant.ErrorCode.Reload;
    /// <summary>Possible from a time on: the feedback is that second.</summary>
    public const int NotBefore = Constant.ErrorCode.NotBefore;
    /// <summary>The rules do not allow now what was asked for.</summary>
    public const int NotNow = 401;
    public const int NoGems = 402;
    /// <summary>Nobody answers this endpoint, or this command of it.</summary>
    public const int Unknown = 404;
    /// <summary>What the request means is not there, or not any more.</summary>
    public const int Gone = 410;
    /// <summary>The day, the season or the event to which it belonged has ended. The player reads so, and sees what there is now.</summary>
    public const int Over = Constant.ErrorCode.Over;
    /// <summary>A search has found nothing.</summary>
    public const int NothingNear = 406;
    /// <summary>The realm itself failed.</summary>
    public const int Failure = 500;
    /// <summary>The disk is full: the player can make room and try again.</summary>
    public const int NoSpace = 507;
    /// <summary>There is not enough of something: the feedback is a <see cref="Shortage"/>.</summary>
    public const int Missing = Constant.ErrorCode.Missing;
    /// <summary>Nobody can have this name, or somebody has it: the player is told which.</summary>
    public const int NoName = 51, NameTaken = 52;
    /// <summary>The client opens its login menu.</summary>
    public const int LoginLost = Constant.ErrorCode.LoginLost;

    /// <summary>There is too little of something, and the player reads of what.</summary>
    public Refusal(Shortage missing, string message) : this(Missing, message, missing.ToString()) { }

    public int Code { get; } = code;
    public string Feedback { get; } = feedback;
}
