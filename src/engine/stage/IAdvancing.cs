namespace Highmarch.Engine;

/// <summary>Components of the engine that move on in each frame, after the game's own hooks: clips, pictures in a row, particles. Hidden ones are asked too.</summary>
internal interface IAdvancing
{
    void Advance(float seconds);
}
