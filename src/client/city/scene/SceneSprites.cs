using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What stands in the scenes, by name: the object of that file, or else the painted picture alone.</summary>
internal static class SceneSprites
{
    /// <summary>The part of a building's picture that takes taps: most of it is shadow and air.</summary>
    private static readonly Vector2 Body = new(0.66f, 0.5f);
    private const float Raised = 0.04f;

    /// <summary>
    /// Makes it below a parent and names it. A building's picture hangs on a child that bears the picture's name and takes the taps,
    /// so that its parent's name tells the slot. None where nobody knows the name.
    /// </summary>
    public static SceneObject? Make(string name, string kind, SceneObject parent, string called, Vector3 at = default)
    {
        var made = TextureMgr.Instance.loadAnimationSprite(name, kind)?.Copy(parent) ?? Painted(name, kind, parent);
        if (made == null) return null;
        made.Name = called;
        (made.LocalPosition, made.LocalRotation, made.LocalScale) = (at, Quaternion.Identity, Vector3.One);
        return made;
    }

    private static SceneObject? Painted(string name, string kind, SceneObject parent)
    {
        if (TextureMgr.Instance.FindPicture(name) is not { } picture) return null;
        var made = New(name, parent);
        if (kind is not ("Building" or "BuildingAnimation"))
        {
            made.Add<Sprite>().Picture = picture;
            return made;
        }
        var shown = New(name, made);
        shown.Add<Sprite>().Picture = picture;
        Touchable(shown, picture);
        return made;
    }

    /// <summary>Takes taps where its picture has a body.</summary>
    public static void Touchable(SceneObject it, ITexture picture)
    {
        var size = picture.Size / PictureRenderer.PictureUnits;
        var area = it.Add<Collider>();
        (area.Size, area.Center) = (size * Body, new(0, size.Y * Raised));
    }

    public static SceneObject New(string name, SceneObject parent)
    {
        var made = new SceneObject(name);
        made.Attach(parent, Keep.Local);
        return made;
    }
}
