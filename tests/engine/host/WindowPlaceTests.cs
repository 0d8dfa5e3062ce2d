using SDL;

namespace Highmarch.Engine.Tests;

/// <summary>Where windows open, on screens that have a bar of 40 at the top.</summary>
public sealed class WindowPlaceTests
{
    static SDL_Rect Free(int width, int height) => new() { y = 40, w = width, h = height - 40 };

    [Theory]
    [InlineData(1920, 1080, "1664 936 128 112")]
    [InlineData(1366, 768, "1164 655 101 96")]
    [InlineData(1080, 1920, "972 1458 54 271")]     // upright
    public void TheFirstOneIsWideAndLeavesRoom(int width, int height, string place) => Assert.Equal(place, WindowPlace.First(Free(width, height)).ToString());

    [Fact]
    public void ItIsNoLargerThanCanBeDrawn() => Assert.Equal("1920 1080 960 580", WindowPlace.First(Free(3840, 2160), 1920 * 1080).ToString());

    [Theory]
    [InlineData("1000 700 300 200", "1000 700 300 200")]
    [InlineData("1000 700 300 60 maximised full", "1000 700 300 60 maximised full")]
    [InlineData("1000 700 -50 900", "1000 700 0 380")]            // partly beyond the edge
    [InlineData("1000 700 2500 -700", "1000 700 920 80")]         // on a screen that is gone
    [InlineData("3000 2000 0 80 maximised", "1920 1000 0 80 maximised")]
    [InlineData("3000 700", "1920 700")]                          // Wayland tells no place
    [InlineData("1000 700 5 2147483600", "1000 700")]             // no screen lies there
    public void NoneOpensBeyondTheScreen(string left, string opened) => Assert.Equal(opened, WindowPlace.Read(left)!.Value.Within(Free(1920, 1080)).ToString());

    [Theory]
    [InlineData("")]
    [InlineData("nonsense")]
    [InlineData("1000")]
    [InlineData("0 -5 3 3")]
    [InlineData("2147483647 700 0 80")]
    public void WhatTellsNoPlaceIsNone(string text) => Assert.Null(WindowPlace.Read(text));

    [Theory]
    [InlineData(200, 200, false)]       // as it was asked for
    [InlineData(204, 237, true)]        // the frame lies there
    [InlineData(200, 237, true)]        // a frame without sides
    [InlineData(204, 210, true)]        // moved back up, for the screen ends below
    [InlineData(196, 237, true)]        // moved back to the left, for the screen ends on the right
    [InlineData(204, 238, false)]       // the player has moved it
    [InlineData(195, 237, false)]
    [InlineData(0, 37, false)]          // it fills the screen
    public void AFrameIsToldFromAMove(int x, int y, bool isPushed) => Assert.Equal(isPushed, WindowPlace.IsPushed((200, 200), (x, y), (4, 37)));
}
