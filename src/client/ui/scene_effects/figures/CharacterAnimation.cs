using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets a figure walk from point to point below its object, wherever the ways lead, and rest now and then.</summary>
public sealed class CharacterAnimation : Component
{
    private const float Rest = 3;

    /// <summary>From which level of its scene on the walker is there.</summary>
    public int level;
    public SceneObject? characterPrefab;
    /// <summary>Where the walk begins.</summary>
    public CharacterKeyPoint? root;
    /// <summary>How far the walker comes in a second.</summary>
    public float walkSpeed = 0.3f;

    private SceneObject? character;
    private CharacterKeyPoint? current, next;
    private string? curCharacterState;
    private Vector3 fromPos, toPos;
    private float duration, timeCounter;

    protected override void OnStart()
    {
        RebuildFroms();
        character = characterPrefab?.Copy(Object);
        character?.LocalPosition = Vector3.Zero;
        character?.Active = true;
        GenerateNext();
        Place(fromPos);
    }

    /// <summary>Ways that were drawn in one direction lead back too.</summary>
    public void RebuildFroms()
    {
        var points = Object.All<CharacterKeyPoint>().ToList();
        foreach (var point in points) point.Froms.Clear();
        foreach (var point in points)
            foreach (var neighbour in point.to) neighbour?.Froms.Add(point);
    }

    public void GenerateNext()
    {
        if (character == null || root == null) return;
        current = next ?? current ?? root;
        next = current.RandomNext();
        (fromPos, toPos) = (current.Object.LocalPosition, next.Object.LocalPosition);
        curCharacterState = CharacterState(curCharacterState, fromPos, toPos);
        character.Send("State", curCharacterState);
        (duration, timeCounter) = (CharacterDuration(curCharacterState, fromPos, toPos), 0);
    }

    /// <summary>What the figure does between two points: "MoveTopLeft" and its kin; at rest it looks where it went.</summary>
    public static string CharacterState(string? lastState, Vector3 from, Vector3 to)
    {
        if (from == to && lastState != null)
            foreach (var way in (string[])["TopLeft", "TopRight", "BottomLeft", "BottomRight"])
                if (lastState == "Move" + way || lastState == "Stand" + way) return "Stand" + way;
        return (MathF.Sign(to.X - from.X), MathF.Sign(to.Z - from.Z)) switch
        {
            (1, 1) => "MoveTopRight",
            (1, -1) => "MoveBottomRight",
            (-1, 1) => "MoveTopLeft",
            (-1, -1) => "MoveBottomLeft",
            _ => "StandTopLeft",
        };
    }

    public float CharacterDuration(string state, Vector3 from, Vector3 to) => from == to ? Rest : Vector3.Distance(from, to) / walkSpeed;

    protected override void OnFixedStep()
    {
        if (character == null || root == null) return;
        timeCounter += Stage.Current.Clock.Delta;
        if (timeCounter <= duration)
        {
            Place(Vector3.Lerp(fromPos, toPos, timeCounter / duration));
            return;
        }
        Place(toPos);
        GenerateNext();
    }

    private void Place(Vector3 at) => character?.LocalPosition = at;
}
