/*
 * Times the offer menu: opening, changing page, scrolling, resting, and the data behind it. Begin
 * prepares a stage, shows the menu once and closes it, then loads the offers that Activity writes
 * as JSON. Shown goes on from there and leaves the menu open and settled. Each benchmark starts
 * from one of the two and returns an Action that can be repeated.
 */
using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>A store with six pages and sixty offers, five goods in each.</summary>
public static class StoreBench
{
    private const int Offers = 60, Pages = 6;

    /// <summary>From the click to the first frame that shows it. Aim: 100 ms.</summary>
    public static Action Open()
    {
        var (stage, surface) = Begin();
        return () =>
        {
            MenuMgr.Instance.PushMenu("OfferMenu", 1, "trans_immediate");
            stage.Step(0.02f, surface.Canvas);
            stage.Step(0.02f, surface.Canvas);
            MenuMgr.Instance.PopMenu("OfferMenu");
            // The menu is closed again so that the next run can open it; these steps get no
            // canvas, so closing costs no painting.
            stage.Step(0.02f);
            stage.Step(0.02f);
        };
    }

    /// <summary>Another page of offers. Aim: 5 ms.</summary>
    public static Action Page()
    {
        var menu = Shown(out _, out _);
        var page = 0;
        // Gives the priorities 20, 30, 40, 50, 60, 10 and round again, the same values that
        // Activity gives its categories.
        return () => menu.SetMyItemPageTab(10 * (1 + (page = (page + 1) % Pages)));
    }

    /// <summary>The list under a finger. Aim: 99 of 100 frames within 16.6 ms.</summary>
    public static Action Scroll()
    {
        var menu = Shown(out var stage, out var surface);
        var frame = 0;
        return () =>
        {
            // Seven further each frame; after 1,995 the remainder is 2, so the list jumps back
            // near its top.
            menu.scroll.SetOffSet(-(frame = (frame + 7) % 2000));
            stage.Step(0.02f, surface.Canvas);
        };
    }

    /// <summary>While nothing happens. Aim: nothing allocated.</summary>
    public static Action Still()
    {
        Shown(out var stage, out var surface);
        return () => stage.Step(0.02f, surface.Canvas);
    }

    /// <summary>What the overlay and the header ask each second or each frame. Aim: nothing allocated.</summary>
    public static Action Asked()
    {
        Begin();
        return () => _ = PaymentOfferManager.Instance.GetOfferListCount() + Payment.Instance.DisplayGems;
    }

    /// <summary>The offers come anew with the news. Aim: 2 ms.</summary>
    public static Action News()
    {
        Begin();
        // Parsed once beforehand, so a run times the update and not the reading of JSON.
        var told = Activity();
        return () => PaymentOfferManager.Instance.UpdateDataWithHashObject(told);
    }

    private static OfferMenu Shown(out Stage stage, out SKSurface surface)
    {
        (stage, surface) = Begin();
        MenuMgr.Instance.PushMenu("OfferMenu", 1, "trans_immediate");
        // 120 frames, 2.4 seconds of stage time, let the menu settle before anything is timed.
        for (var i = 0; i < 120; i++) stage.Step(0.02f, surface.Canvas);
        return (OfferMenu)MenuMgr.Instance.getMenu("OfferMenu")!;
    }

    private static (Stage Stage, SKSurface Surface) Begin()
    {
        var stage = new TestStage().Stage;
        ContentObjects.Prepare(stage, new PaintedPictures().Find);
        stage.Gui = new(new SkiaPainter());
        // The prepared state is shown and painted first, so the work of a first showing is done
        // before the timing.
        ScreenStates.Show("OfferMenu", "full");
        var surface = SKSurface.Create(new SKImageInfo(640, 960));
        for (var i = 0; i < 60; i++) stage.Step(0.02f, surface.Canvas);
        MenuMgr.Instance.PopMenu("OfferMenu");
        for (var i = 0; i < 60; i++) stage.Step(0.02f);
        // Comes after the menu is closed and the state is set up, so that the sixty offers are the
        // ones in force when the benchmark opens it.
        PaymentOfferManager.Instance.UpdateDataWithHashObject(Activity());
        return (stage, surface);
    }

    /// <summary>
    /// An offer belongs to the page with its priority: offer 1 gets 20, offer 6 gets 10, so each of
    /// the six pages holds ten. The end time lies 10,000 seconds after the game's clock at the time
    /// of the call.
    /// </summary>
    private static HashObject Activity()
    {
        var offers = string.Join(',', Enumerable.Range(1, Offers).Select(n => $$"""
            "o{{n}}": {"offerId": {{n}}, "offerName": "Offer {{n}}", "offerDesc": "Many things", "type": 3, "pricePoint": 100, "pricePointType": 1, "rewardChestID": 0, "purchaseTimes": 3, "endTime": {{GameMain.unixtime + 10000}},
             "subItems": {"3": 5, "4": 2, "1015": 2, "1025": 2, "1035": 2}, "offerPictureName": "offer_build", "offerImageName": "offer_mason", "worthBonus": 1.5, "worthPercentage": 2, "offerWorth": 300, "offerLabel": {{n % 6}}, "priority": {{10 + n % Pages * 10}}}
            """));
        var pages = string.Join(',', Enumerable.Range(1, Pages).Select(n => $$"""{"priority": {{n * 10}}, "categoryName": "Page {{n}}"}"""));
        return JSONParse.ParseStatic($$"""{"payingStatus": 2, "offers": { {{offers}} }, "offerCategory": [{{pages}}]}""")!;
    }
}
