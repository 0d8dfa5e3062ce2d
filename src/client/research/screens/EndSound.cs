using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What is heard when something was bought at once: a little later than the click.</summary>
internal static class EndSound
{
    private const float Delay = 1.5f;

    public static void Follow(Component screen) => screen.After(Delay, static () => SoundMgr.Instance.PlayEffect("end_construction", TextureType.AUDIO));
}
