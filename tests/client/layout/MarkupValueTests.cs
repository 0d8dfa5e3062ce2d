/*
 * Checks how ObjectFactory.CastObject turns the text of a markup attribute into a value of the
 * wanted type. One theory covers the types: it brings each result into a text and compares that,
 * and a null expectation stands for an InvalidCastException. The constructor replaces the source
 * of pictures, so that texture names can be read without real files.
 */
using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class MarkupValueTests : IDisposable
{
    private readonly TestStage stage = new();

    /// <summary>
    /// Names that begin with "none" have no picture; others get one that carries the name, which
    /// lets the theory see exactly which name was read from the braces.
    /// </summary>
    public MarkupValueTests() => stage.Stage.Pictures = name => name.StartsWith("none", StringComparison.Ordinal) ? null : new NamedPicture(name, 64, 32);

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Not each bad text throws. A RectF with three numbers and a RectOffset without braces become
    /// zeros, and "lockSize" becomes None, while 10.5 in a RectOffset or an unknown Align or
    /// FontColor is refused. Enums also take numbers: 8 gives LowerRight, and 22 stays a bare
    /// number as a FontSize because no member has that value. In a float the comma separates
    /// thousands, so "1,000.5" is 1000.5.
    /// </summary>
    [Theory]
    [InlineData(typeof(RectF), "{ 1.5 , -2 , 30, 40 }", "1.5,-2,30,40")]
    [InlineData(typeof(RectF), "{1,2,3}", "0,0,0,0")]
    [InlineData(typeof(RectOffset), "{10,20,5,6}", "10 20 5 6")]
    [InlineData(typeof(RectOffset), "{10.5,20,5,5}", null)]
    [InlineData(typeof(RectOffset), "10,20,5,5", "0 0 0 0")]
    [InlineData(typeof(Vector2), "frame{3,4}", "<3, 4>")]
    [InlineData(typeof(Align), "MiddleCenter", "MiddleCenter")]
    [InlineData(typeof(Align), "middlecenter", null)]
    [InlineData(typeof(Align), "8", "LowerRight")]
    [InlineData(typeof(FontSize), "Font_22", "Font_22")]
    [InlineData(typeof(FontSize), "22", "22")]
    [InlineData(typeof(FontType), "GEORGIAB", "GEORGIAB")]
    [InlineData(typeof(FontColor), "New_Blue", "New_Blue")]
    [InlineData(typeof(FontColor), "Blau", null)]
    [InlineData(typeof(string), "plain {text}", "plain {text}")]
    [InlineData(typeof(uint), " 12 ", "12")]
    [InlineData(typeof(uint), "-1", null)]
    [InlineData(typeof(int), "-1", "-1")]
    [InlineData(typeof(bool), " TRUE ", "True")]
    [InlineData(typeof(bool), "1", null)]
    [InlineData(typeof(float), "1,000.5", "1000.5")]
    [InlineData(typeof(LockType), "lockSize", "None")]
    [InlineData(typeof(ITexture), "{null}", "")]
    [InlineData(typeof(ITexture), "{Texture icon_lock:ICON}", "icon_lock")]
    [InlineData(typeof(ITexture), "{Texture a b :BUTTON}", "a b ")]
    [InlineData(typeof(ITexture), "{Texture none:ICON}", "")]
    [InlineData(typeof(ITexture), "{Texture icon_lock:Icon}", null)]
    [InlineData(typeof(ITexture), "icon_lock", null)]
    [InlineData(typeof(Tile), "{Tile IconSpt:gold}", "gold")]
    [InlineData(typeof(Tile), "{Tile Other:gold}", null)]
    [InlineData(typeof(Action), "Go", null)]   // nobody owns the layout
    public void ValuesAreReadAsWritten(Type type, string text, string? expected)
    {
        if (expected == null)
        {
            Assert.Throws<InvalidCastException>(() => ObjectFactory.CastObject(type, text, null));
            return;
        }
        // RectOffset, pictures and tiles get arms of their own to compare their content. The last
        // arm also matches null, the result for a texture that is not there.
        Assert.Equal(expected, ObjectFactory.CastObject(type, text, null) switch
        {
            RectOffset o => FormattableString.Invariant($"{o.Left} {o.Right} {o.Top} {o.Bottom}"),
            NamedPicture picture => picture.Name,
            Tile tile => tile.name,
            var value => Convert.ToString(value, CultureInfo.InvariantCulture),
        });
    }

    /// <summary>
    /// The key in the braces must give the same text as a direct lookup by Datas.
    /// </summary>
    [Fact]
    public void ATextCanBeNamedByItsKey() =>
        Assert.Equal(Datas.getArString("Common.OK"), ObjectFactory.CastObject(typeof(string), "{DataTxt Common.OK}", null));

    /// <summary>
    /// The test class is itself an IDisposable, so it needs no conversion and must come back as the
    /// same object.
    /// </summary>
    [Fact]
    public void AValueOfTheRightTypeStaysItself() => Assert.Same(this, ObjectFactory.CastObject(typeof(IDisposable), this, null));
}
