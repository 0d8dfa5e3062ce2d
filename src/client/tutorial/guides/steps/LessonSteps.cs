namespace Highmarch.Client;

/// <summary>
/// Lays out what the next steps need, or clears it away. When a guide begins again after its screen was closed, the last of these is
/// done again first: what it had lent went with the screen.
/// </summary>
public abstract class LessonStep(NewFteDisplayData data) : StepAction(data)
{
    protected static NewFteFakeDatasMgr Lent => NewFteFakeDatasMgr.Instance;

    /// <summary>False when the file does not tell what is needed.</summary>
    public abstract bool Prepare(int fteID, HashObject step);

    public override bool Begin(int fteID, NewFteStep fteStep) => Prepare(fteID, fteStep.StepData.OrgData) && base.Begin(fteID, fteStep);
    protected override void OnBeginDone() => Done();
}

/// <summary>Puts a lent piece on the forge, and material beside it.</summary>
public abstract class ForgeLessonStep(NewFteDisplayData data) : LessonStep(data)
{
    public override bool Prepare(int fteID, HashObject step)
    {
        if (step.At(".Init", "Datas") is not { } told || told["InList"] is not { } worked) return false;
        Lent.TrimFteFakeDatas(fteID);
        foreach (var material in _Global.GetObjectValues(told["InScroll"])) Lend(fteID, material);
        Lent.LayOnForge(Lent.LendGear(fteID, new(worked)));
        return true;
    }

    protected virtual void Lend(int fteID, HashObject material) => Lent.LendItem(fteID, NewFteRewards.Item(material));
}

/// <summary>Lends pieces that can be fed to the lesson's one.</summary>
public sealed class NewFteStep_UpgradeDataInit(NewFteDisplayData data) : ForgeLessonStep(data)
{
    protected override void Lend(int fteID, HashObject material) => Lent.LendGear(fteID, new(material));
}

/// <summary>Lends stones for the skills of the lesson's piece.</summary>
public sealed class NewFteStep_EnhanceDataInit(NewFteDisplayData data) : ForgeLessonStep(data);

/// <summary>Lends hammers, and what they burn.</summary>
public sealed class NewFteStep_LevelupDataInit(NewFteDisplayData data) : ForgeLessonStep(data);

/// <summary>Takes back the gear of all guides.</summary>
public sealed class NewFteStep_CearItemsClear(NewFteDisplayData data) : LessonStep(data)
{
    public override bool Prepare(int fteID, HashObject step)
    {
        Lent.TrimGears();
        return true;
    }
}

/// <summary>Takes back all that this guide has lent.</summary>
public sealed class NewFteStep_ClearFakeDatas(NewFteDisplayData data) : LessonStep(data)
{
    public override bool Prepare(int fteID, HashObject step)
    {
        Lent.TrimFteFakeDatas(fteID);
        return true;
    }
}
