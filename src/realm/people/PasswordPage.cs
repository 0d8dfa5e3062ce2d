/*
 * Answers requests under the path of a password letter's link and leaves every other path to the
 * caller. Serve cuts the token from the path, Told decides what to say, and Page wraps it in HTML.
 * The form posts back to its own address, so the token comes along again and nothing is kept
 * between the two requests.
 */
using Microsoft.AspNetCore.Http;

namespace Highmarch.Realm;

/// <summary>Where a letter's link leads: a new password is typed there, twice.</summary>
internal static class PasswordPage
{
    public static async Task<bool> Serve(Realm realm, HttpContext context)
    {
        var path = context.Request.Path.Value ?? "";
        if (!path.StartsWith(PasswordLetters.Path, StringComparison.Ordinal)) return false;
        var token = path[PasswordLetters.Path.Length..];
        // Set before the body is written, for headers leave with its first bytes. The address
        // holds the token, so no-referrer keeps browsers from passing it on.
        var headers = context.Response.Headers;
        (headers.CacheControl, headers["Referrer-Policy"], headers.ContentSecurityPolicy) = ("no-store", "no-referrer",
            "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'; frame-ancestors 'none'");
        context.Response.ContentType = "text/html; charset=utf-8";
        await context.Response.WriteAsync(Page(await Told(realm, context, token)));
        return true;
    }

    private static async Task<string> Told(Realm realm, HttpContext context, string token)
    {
        const string Form = """
            <form method="post"><p>New password, 8 to 64 letters<br><input type="password" name="one" autocomplete="new-password" minlength="8" maxlength="64" required autofocus></p>
            <p>Once more<br><input type="password" name="two" autocomplete="new-password" required></p><p><button>Keep it</button></p></form>
            """;
        const string Over = "<p>This link is used or too old. Ask for another letter in the game.</p>";
        var isGood = false;
        realm.Do(turn => isGood = PasswordLetters.Account(turn, token) != null);
        if (!isGood) return Over;
        // Opening the link sends no form; the link stays unused until Change succeeds.
        if (!context.Request.HasFormContentType) return Form;
        var typed = await context.Request.ReadFormAsync();
        var (one, two) = (typed["one"].ToString(), typed["two"].ToString());
        if (one != two) return "<p>These are two different passwords.</p>" + Form;
        try
        {
            Passwords.Checked(one);
            // The slow digest is reckoned outside realm.Do, so the link may end meanwhile; Change
            // looks it up again and returns false then.
            var kept = await realm.Door.Aside.Answer(token, () => Passwords.Keep(one), context.RequestAborted);
            return PasswordLetters.Change(realm, token, kept) ? "<p>Done. Sign in with it in the game.</p>" : Over;
        }
        catch (Refusal refusal)
        {
            return $"<p>{System.Net.WebUtility.HtmlEncode(refusal.Message)}</p>{Form}";
        }
    }

    /// <summary>
    /// The body goes in as markup, so callers must encode foreign text. With $$, single braces stay
    /// CSS.
    /// </summary>
    private static string Page(string body) => $$"""
        <!DOCTYPE html><html lang="en"><head><meta charset="utf-8"><title>A new password</title>
        <style>body{max-width:30em;margin:3em auto;padding:0 1em;font:1.1em/1.6 Georgia,serif;background:#f3e6c8;color:#4a2a10}input,button{font:inherit;padding:.3em .6em}</style></head>
        <body><h1>A new password</h1>{{body}}</body></html>
        """;
}
