/*
 * Checks the layer of things that float around the camera, and the three allocators that hand out
 * places for them. The first test runs a real stage with a camera and steps it by frames; the
 * others call an allocator directly. An allocator gets its area from Init before New is asked for
 * places.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Clouds and birds over the map.</summary>
public sealed class FloatingLayerTests : MenuTest
{
    [Fact]
    public void WhereverTheMapGoesThereAreAsManyBirds()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        var sky = Stage.Objects.Make("parts/FloatingLayers")!.Get<FloatingLayerMgr>()!;
        sky.Object.Active = false;
        sky.curCamera = camera;
        sky.Object.Active = true;
        // Taken only after the layer was switched on with its camera set, since the children
        // counted here are the number that later frames must keep.
        var (count, half) = (sky.Object.Children.Count, sky.outerSize / 2);
        Assert.True(count > 5);
        const float Flight = 1;     // who came in at the edge flies on in the same frame
        foreach (var place in (Vector3[])[new(3, 30, 4), new(900, 30, -700), new(899, 30, -650)])
        {
            camera.Object.Position = place;
            Player.Frame();
            Assert.Equal(count, sky.Object.Children.Count);
            Assert.All(sky.Object.Children, one =>
            {
                var from = Vector3.Abs(one.Position - place);
                Assert.True(one.Active && from.X < half.X + Flight && from.Z < half.Y + Flight);
            });
        }
        sky.Object.Active = false;
        Player.Frame();
        Assert.Empty(sky.Object.Children);
    }

    [Fact]
    public void AGridHasRoomForOneInEachCell()
    {
        var grid = new GridPositionAllocator { gridNumInX = 3, gridNumInZ = 3, gap = new(1, 9) };
        // 30 by 30 in 3 by 3 cells makes cells of 10, so (5, 25) takes cell (0, 2) and eight of
        // nine stay free.
        grid.Init(new(30, 30), default);
        grid.Reset();
        grid.Add(new(5, 25));                               // somebody is there
        var cells = Enumerable.Range(0, 8).Select(_ => grid.New(false)).Select(at => ((int)at.X / 10, (int)at.Y / 10)).ToList();
        Assert.Equal(8, cells.Distinct().Count());
        Assert.DoesNotContain((0, 2), cells);
        Assert.Equal((1, 1), cells[^1]);                    // the middle comes last
        // A full grid answers with the default place.
        Assert.Equal(default, grid.New(false));
    }

    /// <summary>
    /// The bits of the number are mirrored behind the point: 3 is 11, giving 0.11 or 0.75; 4 is
    /// 100, giving 0.001 or 0.125.
    /// </summary>
    [Theory]
    [InlineData(1, 0.5f)]
    [InlineData(3, 0.75f)]
    [InlineData(4, 0.125f)]
    public void PointsFillASquareEvenly(int number, float at) => Assert.Equal(at, HammersleyPositionAllocator.Mirrored(number));

    /// <summary>Who comes in again does so at the sides to which the camera moves.</summary>
    [Theory]
    [InlineData(-3, 1, true)]
    [InlineData(1, 3, false)]
    public void NothingJumpsIntoTheMiddle(float x, float z, bool alongX)
    {
        // An inner 40 within 60 leaves a border of 10 at either side. The larger part of the
        // movement picks the axis, so (-3, 1) is checked along x.
        var places = new RandomPositionAllocator();
        places.Init(new(60, 60), new(40, 40));
        places.SetCameraMovement(new(x, z));
        for (var i = 0; i < 50; i++)
        {
            var at = places.New(true);
            var side = alongX ? at.X : at.Y;
            Assert.False(side is > 10 and < 50);
        }
    }
}
