using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// Answers that get lost on the way: the realm has done what was asked, or has never heard of it.
internal sealed partial class Wanderer
{
    private const int Late = 8;         // seconds until a client gives an answer up

    private static readonly Trouble[] losses = [Trouble.CutShort, Trouble.Nonsense, Trouble.Empty, Trouble.HangUp];

    private bool isLineBad;             // the answer to the order that decides gets lost
    private string lost = "";           // the order to which this has happened
    private bool isUnsure;              // whether it was obeyed

    /// <summary>Ends a deed of which nobody knows what has come.</summary>
    private sealed class Cut : Exception;

    private bool UntilItIsCut(Func<bool> deed)
    {
        isUnsure = false;
        try
        {
            return deed();
        }
        catch (Cut)
        {
            isUnsure = true;
            return true;
        }
    }

    /// <summary>Within this deed, perhaps before the other ruler did something.</summary>
    public bool HasLostAnAnswer => story.Exists(step => step.Contains(" is lost (", StringComparison.Ordinal));

    private void RestartTheRealm()
    {
        story.Add("the realm starts again");
        realm.Restart();
        Silence();
    }

    /// <summary>The next order reaches the realm or not, and its answer does not come.</summary>
    private void LoseTheNextAnswer()
    {
        isLineBad = false;
        game.Prompt!.Short = null;
        game.Prompt.Ordering = order =>
        {
            if (IsLook(order)) return;
            (game.Prompt.Ordering, lost) = (null, order);
            var loss = One(losses);
            realm.Realm.Troubles.Make(order, loss);
            story.Add($"{order} is lost ({loss})");
        };
    }

    /// <summary>Whoever reads that the realm does not answer asks once more, or lets it be; then nobody tells him whether he was obeyed.</summary>
    /// <returns>False when the realm has refused it the second time.</returns>
    private bool AskOnceMore()
    {
        var heard = realm.Log.Count;
        var asks = Comes(ErrorMgr.Instance.IsShowError, Late) && ErrorMgr.Instance.m_errorDialog.btnConfirm is { } retry && retry.txt == Datas.getArString("FTE.Retry") && Number(4) > 0;
        if (asks)
        {
            story.Add("retry");
            ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        }
        else Dismiss();
        Wait(0.5);
        Comes(IsAnswered, 20);
        if (!asks) throw new Cut();
        Rest();         // what the answer opens grows until then
        lock (realm.Log) return !realm.Log.Skip(heard).Any(line => line.StartsWith(lost, StringComparison.Ordinal) && line.Contains(" refused with ", StringComparison.Ordinal));
    }
}
