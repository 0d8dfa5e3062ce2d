/*
 * Checks components that act on scene objects by themselves once the stage steps: a colour scheme
 * for materials, delayed removal and activation, a generator of copies, and a steady movement.
 * Play advances the stage in frames of 0.02 s, and the tests look at the objects just before and
 * just after something is due. The colour scheme needs no frames; it registers itself as the one
 * instance when its object becomes active.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class SceneBehaviourTests : IDisposable
{
    private readonly TestStage at = new();

    public void Dispose() => at.Dispose();

    private void Play(float seconds)
    {
        // Fifty frames make a second; rounding keeps a product such as 0.3 * 50 from gaining or
        // losing a frame.
        for (var i = 0; i < MathF.Round(seconds * 50); i++) at.Stage.Step(0.02f);
    }

    private static Sprite Picture(SceneObject? below, Material? material)
    {
        var made = new SceneObject("picture");
        made.Attach(below, Keep.Local);
        var sprite = made.Add<Sprite>();
        sprite.Material = material;
        return sprite;
    }

    [Fact]
    public void AColourSchemeColoursSharedMaterials()
    {
        var template = new SceneObject("scheme") { Active = false };
        var scheme = template.Add<MaterialColorScheme>();
        (scheme.tags, scheme.colors, scheme.defaultColor) = (["CityBuilding", "WorldMapBird"], [Color.Red, Color.Black, Color.White], Color.Clear);
        // The template stays inactive, so only its copy registers. From the next assertion on,
        // scheme means the copy's component and no longer the template's.
        var stands = template.Copy();
        stands.Active = true;
        Assert.Same(stands.Get<MaterialColorScheme>(), scheme = MaterialColorScheme.instance);

        var (shared, city) = (new Material(), new SceneObject("city"));
        // Two lies outside the city but shares its material with one, and bare has no material at
        // all.
        var (one, two, bare) = (Picture(city, shared), Picture(null, shared), Picture(city, null));
        scheme!.ApplyColorScheme(city, "CityBuilding");
        // With useScheme off the call changes nothing and gives bare no material.
        Assert.Equal((Color.White, null), (shared.Color, bare.Material));
        scheme.useScheme = true;
        scheme.ApplyColorScheme(city, "CityBuilding");
        // Colouring the city writes into the shared material itself, so two turns red as well, and
        // bare receives a material of its own.
        Assert.Equal((Color.Red, Color.Red), (two.Material!.Color, bare.Material!.Color));
        // A tag that isn't in the list gets defaultColor. One stays red, which shows that bare
        // doesn't use the shared material.
        scheme.ApplyColorScheme(bare, "WorldMapTile");
        Assert.Equal((Color.Clear, Color.Red), (bare.Material.Color, one.Material!.Color));

        stands.Active = false;
        Assert.Null(MaterialColorScheme.instance);
        // Switching the same object off and on is no conflict and logs nothing; a second active
        // copy is.
        stands.Active = true;
        Assert.Empty(at.Log.Lines);
        template.Copy().Active = true;
        Assert.Contains(at.Log.Lines, line => line.Text.Contains("Multiple MaterialColorScheme Enabled!!!!", StringComparison.Ordinal));
    }

    [Fact]
    public void ObjectsAreMadeShownAndRemovedInTime()
    {
        var (brief, hidden, shower) = (new SceneObject("brief"), new SceneObject("hidden") { Active = false }, new SceneObject("shower"));
        brief.Add<KillSelf2>();
        shower.Add<activateWithDelay>().activateThis = hidden;
        var generator = new SceneObject("generator") { LocalPosition = new(10, 0, 0) }.Add<PrefabGenerator>();
        (generator.createThis, generator.xWidth, generator.allUseSameRotation, generator.detachToWorld) = ([new SceneObject("spark")], 2, true, false);
        // Three looks, at 0.3, 1.8 and 2.1 s: no sparks at first, three by the second look, and
        // the removal and the activation fall between the last two.
        Play(0.3f);
        Assert.Empty(generator.Object.Children);
        Play(1.5f);
        Assert.Equal((true, false), (brief.Alive, hidden.Active));
        Assert.Equal(3, generator.Object.Children.Count);
        // A width of 2 spreads the sparks by 1 to either side of the generator's x of 10.
        Assert.All(generator.Object.Children, spark => Assert.InRange(spark.Position.X, 9, 11));
        Assert.Single(generator.Object.Children.Select(spark => spark.Rotation).Distinct());
        Play(0.3f);
        Assert.Equal((false, true), (brief.Alive, hidden.Active));
    }

    [Fact]
    public void AnObjectMovesAlongItsOwnAxes()
    {
        var mover = new SceneObject("mover") { LocalAngles = new(90, 0, 0) };
        mover.Add<moveThis>();
        Play(1);
        Assert.Equal(1, mover.LocalPosition.Z, 0.01f);
        // A quarter turn about x lays the object's own y axis along the parent's z. One unit a
        // second along its own y therefore ends at (0, 0, 1) and not at (0, 1, 0).
        Assert.True(Vector3.Distance(mover.LocalPosition, new(0, 0, 1)) < 0.01f);
    }
}
