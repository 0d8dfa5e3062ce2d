using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The camera shows the floor on which the expedition stands, and follows it up the road.
public sealed partial class MistExpeditionMapController
{
    /// <summary>Where the current floor shows: below the middle, with the way on above it.</summary>
    private const float Ahead = 2.6f;
    private const float Follows = 4, Arrived = 0.02f;

    private MistSlot shown;
    /// <summary>Where it glides to, until the player moves it himself.</summary>
    private float? wanted;

    private static float HeightOf(MistSlot here) => here == default ? -MistPlan.High : MistPlan.At(here).Y + Ahead;

    private void ShowFloor(MistSlot here)
    {
        (shown, wanted) = (here, null);
        Put(HeightOf(here), 0);
    }

    private void FollowTo(MistSlot here)
    {
        if (here != shown) wanted = HeightOf(here);
        shown = here;
    }

    public override void onTouchBegin(Vector2 point)
    {
        wanted = null;
        base.onTouchBegin(point);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (wanted is not { } to || curCamera is not { Alive: true } camera) return;
        var at = camera.Object.LocalPosition;
        Put(float.Lerp(at.Z, to, Math.Min(1, Follows * Stage.Current.Clock.Delta)), at.X);
        if (MathF.Abs(camera.Object.LocalPosition.Z - at.Z) < Arrived * Stage.Current.Clock.Delta) wanted = null;       // it is there, or at the edge of the land
    }

    /// <summary>Moves the camera, but no further than the land reaches.</summary>
    private void Put(float height, float x)
    {
        if (curCamera is not { Alive: true } camera) return;
        camera.Object.LocalPosition = camera.Object.LocalPosition with { X = x, Z = height };
        if (edgeCheck(default) is var back && back != default) camera.Object.Position -= back;
    }
}
