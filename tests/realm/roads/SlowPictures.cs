using System.Collections.Concurrent;
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Realm.Tests;

/// <summary>Pictures as a new machine has them, or one whose room others have taken: each is there only so many seconds of play after it was asked for.</summary>
internal sealed class SlowPictures(Func<string, ITexture?> pictures, Func<double> now, double seconds)
{
    private readonly ConcurrentDictionary<string, ITexture?> found = new(StringComparer.Ordinal);

    public ITexture? Find(string name) => found.GetOrAdd(name, _ => pictures(name) is { } picture ? new Slow(picture, now, seconds) : null);

    private sealed class Slow(ITexture picture, Func<double> now, double seconds) : ITexture
    {
        private readonly ConcurrentDictionary<float, double> asked = new();

        public Vector2 Size => picture.Size;
        public RectOffset Border => picture.Border;
        public bool IsRound => picture.IsRound;
        public SKImage Image(float density) => picture.Image(density);
        public bool Ask(float density) => now() - asked.GetOrAdd(density, _ => now()) >= seconds && picture.Ask(density);
        public bool Has(float density) => asked.TryGetValue(density, out var since) && now() - since >= seconds && picture.Has(density);
    }
}
