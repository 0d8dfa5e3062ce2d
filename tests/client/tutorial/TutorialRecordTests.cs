/*
 * Checks the data of the tutorial and the pieces that play it. The first tests read the step
 * tables and the records StepVO and ElementVO that are filled from them or from JSON. The others
 * drive effects, docking, story text, hand, mask and end view by hand, calling Update or
 * FixedUpdate as the engine would. The constructor prepares a stage with named pictures for each
 * test case, and Dispose releases it.
 */
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client.Tests;

public sealed class TutorialRecordTests : IDisposable
{
    private readonly TestStage test = new();

    public TutorialRecordTests() => ContentObjects.Prepare(test.Stage, name => new NamedPicture(name, 60, 80));

    public void Dispose() => test.Dispose();

    /// <summary>Entries of all tables within the table, as many as were written.</summary>
    [Theory]
    [InlineData(0, 38, 1663)]
    [InlineData(1, 33, 1282)]
    [InlineData(2, 34, 1434)]
    [InlineData(3, 38, 1663)]
    public void EachVersionHasItsSteps(int version, int steps, int entries)
    {
        FTEConstant.SetFteVersion(version);
        Assert.Equal((steps, entries), (FTEConstant.FTE_Steps().Count(), Entries(FTEConstant.FTE_Steps())));

        // Counts an entry and, by recursion, all that lies below it: a table with one entry that
        // holds two leaves counts 3. A value lost at any depth therefore changes the sum.
        static int Entries(HashObject table) => table.Sum(entry => 1 + Entries(entry.Value));
    }

    [Fact]
    public void ValuesKeepTheirKindsAndElementsTheirOrder()
    {
        var steps = FteStage0.m_FTE_Steps;
        // The array holds boxed values, so the kind counts as well as the number: "201" is a
        // string where 901 is an int, and 10f is a float where 2 is an int.
        object?[] values = [
            steps.At("step101", "nextStep")!.Value, steps.At("step705", "nextStep")!.Value,
            steps.At("step101", "time2Next")!.Value, steps.At("step905", "time2Next")!.Value,
            steps.At("step101", "showMask")!.Value];
        Assert.Equal(["201", 901, 10f, 2, false], values);
        Assert.Equal([0, 2, 4, 6], (int[])steps.At("step101", "uiElements", "2", "timeArr")!.Value!);
        // Keys come in the order in which they were written, not sorted; 41 before 1 would be lost
        // in a sorted table.
        Assert.Equal("41 31 21 1 11", string.Join(' ', FteStage1.m_FTE_Steps.At("step1101", "uiElements")!.Keys));
        Assert.Equal("1 11 12 13 14", string.Join(' ', FteStage_X.m_FTE_Steps.At("step1101", "uiElements")!.Keys));
        Assert.Equal("10 130 610 150", string.Join(' ', FteStage_X.m_FTE_Steps.At("step303", "uiElements", "11", "rect")!.Select(side => side.Value.Value)));
    }

    [Fact]
    public void ARecordSaysWhatItLeavesOut()
    {
        // The empty nextStep gives way to the id plus one, 1002, and what the JSON doesn't name at
        // all, such as the mask's alpha, takes a default.
        var step = Read("""{"nextStep":"","nextSteps":{"1":1001,"2":1099},"BI":{"slice":20002001},"inEffect":{"type":"delay","time":0.5}}""", 1001);
        Assert.Equal((1002, 1001, 0.5f, true, true, false), (step.nextStep, step.rollStep, step.maskAlpha, step.showMask, step.showNext, step.touchNext));
        Assert.Equal(("1001 1099", 200, 0.5f), (string.Join(' ', step.nextSteps), step.biVO!.step, step.fadeInTime));
        Assert.Equal((0.25f, false), (Read("""{"mask":0.25,"showMask":false}""", 5).maskAlpha, Read("""{"showMask":false}""", 5).showMask));
        Assert.Null(step.getValue("outEffect.time"));
        // A path that goes on below a leaf yields the leaf, here 0.5, while a path whose first
        // part is missing yields null.
        Assert.Equal(0.5f, _Global.FLOAT(step.getValue("inEffect.time.more")));
    }

    /// <summary>
    /// The first argument of doEffect is the time gone by and the second the whole time, here 1. A
    /// quarter of the way from -640 to 0 is -480, and from alpha 1 to 0 it is 0.75. A delay keeps
    /// its target hidden until 0.99 of the time has passed.
    /// </summary>
    [Theory]
    [InlineData("""{"type":"wipex","fromX":-640,"toX":0}""", 0.25f, -480, 1, true)]
    [InlineData("""{"type":"fadeout","fa":1,"ta":0}""", 0.25f, 0, 0.75f, true)]
    [InlineData("""{"type":"delay"}""", 0.98f, 0, 1, false)]
    [InlineData("""{"type":"delay"}""", 0.99f, 0, 1, true)]
    public void EffectsChangeTheirTarget(string told, float share, float x, float alpha, bool visible)
    {
        var target = new UIElement();
        var effect = Effect.createEffect(JSONParse.ParseStatic(told))!;
        effect.target = target;
        effect.doEffect(share, 1);
        Assert.Equal((x, alpha, visible), (target.rect.X, target.alpha, target.visible));
    }

    /// <summary>
    /// The target is 140 by 120 at 250,300 and the box 110 by 210. Side 1 puts the box above, 2 to
    /// the right, 3 below and 4 to the left, centred along the shared edge: above, x is 250 + (140
    /// - 110) / 2 = 265 and y is 300 - 210 = 90. Side 0 returns the target itself, and 7 keeps its
    /// corner with the size of the box.
    /// </summary>
    [Theory]
    [InlineData(0, 250, 300, 140, 120)]
    [InlineData(1, 265, 90, 110, 210)]
    [InlineData(2, 390, 255, 110, 210)]
    [InlineData(3, 265, 420, 110, 210)]
    [InlineData(4, 140, 255, 110, 210)]
    [InlineData(7, 250, 300, 110, 210)]
    public void ABoxDocksAtItsTarget(int side, float x, float y, float w, float h) =>
        Assert.Equal(new RectF(x, y, w, h), FTERectLoader.Dock(new(250, 300, 140, 120), side, 110, 210));

    /// <summary>The light lies around a small building, not around the air that its picture leaves for taller ones.</summary>
    [Fact]
    public void AirAndShadowAreNoPartOfABuilding()
    {
        // The faint black stands for a shadow and must not count. The red square begins at 40,100
        // and is 80 wide in a picture of 200, which makes the shares 0.2, 0.5, 0.4 and 0.4.
        var picture = new DrawnPicture(200, 200, canvas =>
        {
            canvas.Clear(SKColors.Black.WithAlpha(90));
            canvas.DrawRect(40, 100, 80, 80, new() { Color = SKColors.Red });
        });
        Assert.Equal(new RectF(0.2f, 0.5f, 0.4f, 0.4f), FTERectLoader.Filled(picture));
        // An empty picture has nothing to measure and counts as filled from edge to edge.
        Assert.Equal(new RectF(0, 0, 1, 1), FTERectLoader.Filled(new DrawnPicture(200, 200, _ => { })));
    }

    /// <summary>The next text stands in its place, so not a trace of it may stay, however long the frames are.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.7f)]
    public void AStoryTextComesAndGoesWholly(float frame)
    {
        var record = new ElementVO();
        record.mergeDataFrom(FteStage0.m_FTE_Steps.At("step101", "uiElements", "2"));
        var text = (FTEStoryText)ElementFactory.Instance.creatElement(record)!;
        text.startEffect();
        var most = 0f;
        // The timeArr of this element ends at 6, so seven seconds lead past its last mark. Alpha
        // must reach exactly 1 on the way and end at exactly 0, even in steps of 0.7 that jump
        // over the marks.
        for (var time = 0f; time < 7; time += frame)
        {
            test.Stage.Step(frame);
            text.Update();
            most = Math.Max(most, text.alpha);
        }
        Assert.Equal((1, 0), (most, text.alpha));
    }

    /// <summary>
    /// The updates only have to run without an exception. The swing itself is checked through
    /// funcTime, which rises from 0 to 1 in the first half of the period and falls back in the
    /// second.
    /// </summary>
    [Fact]
    public void TheHandSwings()
    {
        var hand = new HandView();
        hand.Init(Element("""{"type":"hand","pos":3,"rect":{"x":0,"y":0,"width":100,"height":200}}"""));
        for (var n = 0; n < 25; n++) hand.FixedUpdate();
        Assert.Equal((0.5f, 1f, 0.5f, 0f), (HandView.funcTime(0.25f, 1), HandView.funcTime(0.5f, 1), HandView.funcTime(0.75f, 1), HandView.funcTime(1, 1)));
    }

    [Fact]
    public void TheMaskGoesOnFromWhereTheLastOneWas()
    {
        // The order matters: the second mask is a new object, yet it is meant to go on from the
        // 0.25 that the first one reached. Five updates are enough for either fade, and a mask
        // that ends at alpha 0 is hidden too.
        var first = Mask(0.25f);
        Assert.Equal((0.25f, true), (MathF.Round(first.alpha, 3), first.visible));
        var second = Mask(0);
        Assert.Equal((0f, false), (second.alpha, second.visible));

        static FTEMask Mask(float to)
        {
            var mask = new FTEMask();
            mask.Sys_Constructor();
            mask.startFadeInToAlpha(to);
            for (var n = 0; n < 5; n++) mask.FixedUpdate();
            return mask;
        }
    }

    [Fact]
    public void TheEndGoesDarkClearsAndTells()
    {
        var (view, ended) = (new FTEEndView(), 0);
        view.Init(Element("""{"type":"end","a1":0.5,"a2":1,"a3":0,"t12":2,"t23":4}"""));
        view.endedFunc = () => ended++;
        view.startPlay();
        var dark = 0f;
        // After 262 updates the view has been through its darkest point, a2 = 1, but has not yet
        // told of its end. The next ten bring the call, and the count of 1 shows that it isn't
        // repeated in them.
        for (var n = 0; n < 262; n++)
        {
            view.FixedUpdate();
            dark = Math.Max(dark, view.alpha);
        }
        Assert.Equal((1f, 0), (MathF.Round(dark, 1), ended));
        for (var n = 0; n < 10; n++) view.FixedUpdate();
        Assert.Equal(1, ended);
    }

    private static StepVO Read(string json, int id)
    {
        // The JSON doesn't hold the step's id, so setStep adds it once the data is merged.
        var step = new StepVO();
        step.mergeDataFrom(JSONParse.ParseStatic(json));
        step.setStep(id);
        return step;
    }

    private static ElementVO Element(string json)
    {
        var element = new ElementVO();
        element.mergeDataFrom(JSONParse.ParseStatic(json));
        return element;
    }
}
