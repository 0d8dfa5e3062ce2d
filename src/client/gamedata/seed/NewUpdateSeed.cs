using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The refresh over messages, which no server speaks yet: it asks for nothing.</summary>
public sealed class NewUpdateSeed
{
    private const float UntilNext = 30;

    /// <summary>Takes the message of a reply.</summary>
    public delegate void OKFunc(byte[]? bytes);

    private Component? quillBehaviour;

    public NewUpdateSeed() => Init();

    public static NewUpdateSeed Instance => Stage.Current.One<NewUpdateSeed>();

    public OKFunc? UpdateSeedOkFunc { get; private set; }

    public void Init() => UpdateSeedOkFunc = UpdateSeedOk;

    /// <summary>Sets the component on which the next question for news is planned.</summary>
    public static void SetQuillBehavior(Component host) => Instance.quillBehaviour = host;

    public void ReqUpdateSeed() { }

    public void UpdateSeedOk(byte[]? bytes) => quillBehaviour?.After(UntilNext, ReqUpdateSeed);
}
