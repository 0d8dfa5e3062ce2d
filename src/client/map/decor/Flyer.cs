using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A bird: it beats its wings some times, glides a while, and so on.</summary>
internal sealed class Flyer(SceneObject shape, string wings, int frames, string gliding, float pace)
{
    private int frame = 1, loops = 7;
    private float glide, time;
    private bool flaps = true;
    /// <summary>Its pictures: gliding, then the wings from 1 on.</summary>
    private readonly ITexture?[] pictures = [
        .. Enumerable.Range(0, frames + 1).Select(i => TextureMgr.Instance.LoadTexture(i == 0 ? gliding : wings + i, TextureType.BUILD_ANIMATION))];

    public SceneObject Shape => shape;

    /// <summary>Seconds between two pictures of the wings.</summary>
    public float Beat { get; set; } = 1 / 15f;
    /// <summary>How long it glides next, in thirtieths of a second, and how often it then beats its wings.</summary>
    public Func<(int Glide, int Loops)> Next { get; set; } = () => (1, 1);

    public void Begin(int firstGlide)
    {
        (frame, loops, glide, flaps, time) = (1, 7, firstGlide, true, 0);
        Show(0);
    }

    public void Move(Vector2 speed)
    {
        var beat = Stage.Current.Clock.Beat;
        shape.LocalPosition += new Vector3(speed.X, 0, speed.Y) * (pace * beat);
        if (flaps) Flap();
        else if ((glide -= beat) <= 0)
        {
            var (length, count) = Next();
            (glide, loops, frame, flaps, time) = (length, count, 1, true, Beat);
        }
    }

    private void Flap()
    {
        if ((time -= Stage.Current.Clock.Delta) >= 0) return;
        time += Beat;
        if (++frame > frames)
        {
            frame = 1;
            if (--loops < 0) flaps = false;
        }
        Show(flaps ? frame : 0);
    }

    private void Show(int picture) => shape.Get<Sprite>()?.Picture = pictures[picture];

    /// <summary>Looks where it flies; its shadow lies below it on the ground.</summary>
    public void Turn(Vector2 speed, float scale, float height)
    {
        (shape.LocalScale, shape.LocalAngles) = (new(scale, 1, scale), new(0, -MathF.Atan2(speed.Y, speed.X) * 180 / MathF.PI, 0));
        if (shape.Child("shadow") is { } shadow) shadow.Position = shape.Position + new Vector3(0, -0.1f, -height);
    }
}
