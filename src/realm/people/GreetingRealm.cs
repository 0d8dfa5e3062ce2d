namespace Highmarch.Realm;

/// <summary>
/// What a server may tell who comes back: its terms, and its news. This realm has nothing to say there; the demo shows one of each kind, at its second to fifth visit.
/// </summary>
internal sealed class GreetingRealm : IArea
{
    private const string Visits = "visits", Face = "character_Sorceress@Textures/UI/fte/", Poster = "fte_King_map@Textures/UI/fte/";
    private const int WithAll = 1, PictureAlone = 2, TextAlone = 3;

    public void Open(Endpoints at)
    {
        at.AddSignUp((call, reply) =>
        {
            if (call.Realm is { IsDemo: true, Tutorial: not null }) call.Turn.Player(reply.Int("tvuid"))!.Own.Add(1, Visits);
        });
        at.AddSeed((call, seed) =>
        {
            switch (call.Player.Own.Int(Visits))
            {
                case 2:
                    seed["tos"] = Tree.Of(
                        ("accept", "acceptTerms.php"),
                        ("privacyPolicy", call.Realm.Address + "privacy.html"),
                        ("serviceTerms", call.Realm.Address + "tos.html"));
                    break;
                case 3: seed["loginPopUp"] = News(WithAll, Face, (Constant.LinkerType.GET_GEMS, "Greeting.Store"), ("", "Common.OK_Button")); break;
                case 4: seed["loginPopUp"] = News(PictureAlone, Poster, (Constant.LinkerType.WORLD, "Greeting.Map"), ("", "Common.OK_Button")); break;
                case 5: seed["loginPopUp"] = News(TextAlone, ""); break;
            }
        });
        at.Add("acceptTerms.php", _ => null);
    }

    private static HashObject News(int type, string picture, params (string Link, string Text)[] buttons) => Tree.Of(
        ("type", type), ("title", "Greeting.Title"), ("content", "Greeting.Text"), ("pic", picture),
        ("button", Tree.List(buttons.Select(button => Tree.List(new[] { button.Link, button.Text, "" })))));
}
