using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// An endless land under a camera that stands still: ground, light and shadow in a few squares each. Whoever drags moves the land;
/// what leaves on one side comes back on the other. Clouds drift over it.
/// </summary>
public sealed class GlobalWarCameraController : Component
{
    public const float SCREEN2WORLD_FACTOR = 0.01f, CLOUD_MOVING_SPEED = 0.001f, LAYER_TILE_SIZE = 3;
    public const int TILE_SHOW_COLS = 3, TILE_SHOW_ROWS = 3;

    private static readonly string[] Layers = ["texture_ground_00", "gaoguang_00", "yinying_00"];

    private readonly List<SceneObject> m_clouds = [];
    /// <summary>Of each layer the squares by row and column: row 0 lies farthest up, column 0 farthest left.</summary>
    private readonly SceneObject?[,,] m_tiles = new SceneObject?[Layers.Length, TILE_SHOW_ROWS, TILE_SHOW_COLS];
    private SceneObject? m_layerRoot;
    private Vector2 m_boundaryLeftTop, m_boundaryRightBottom, clicked;
    private bool m_isDragging;

    protected override void OnStart()
    {
        var stage = Object.Stage;
        if (stage.Find("Layer_Background") is not { } root) return;
        m_layerRoot = root;
        for (var i = 1; stage.Find("cloud" + _Global.GetString(i)) is { } cloud; i++) m_clouds.Add(cloud);
        for (var n = 0; n < TILE_SHOW_ROWS * TILE_SHOW_COLS; n++)
            for (var layer = 0; layer < Layers.Length; layer++) m_tiles[layer, n / TILE_SHOW_COLS, n % TILE_SHOW_COLS] = root.Child(Layers[layer] + _Global.GetString(n));
        (m_boundaryLeftTop, m_boundaryRightBottom) = (Corner("BoundaryLeftTop"), Corner("BoundaryRightBottom"));

        Vector2 Corner(string name) => stage.Find(name) is { Position: var at } ? new(at.X, at.Z) : default;
    }

    protected override void OnFrame()
    {
        var input = Object.Stage.Input;
        if (input.Down()) (m_isDragging, clicked) = (true, input.Pointer);
        else if (input.Up()) m_isDragging = false;
        if (m_isDragging && input.Pointer != clicked)
        {
            Scroll(input.Pointer - clicked);
            clicked = input.Pointer;
        }
        foreach (var cloud in m_clouds) cloud.Position += new Vector3(0, 0, CLOUD_MOVING_SPEED * Object.Stage.Clock.Beat);
    }

    /// <summary>The land follows the pointer, and never ends before a corner of the view.</summary>
    internal void Scroll(Vector2 pixels)
    {
        if (m_layerRoot is not { Alive: true } root) return;
        const float wide = LAYER_TILE_SIZE * TILE_SHOW_COLS / 2, high = LAYER_TILE_SIZE * TILE_SHOW_ROWS / 2;
        var at = root.LocalPosition + new Vector3(pixels.X, 0, pixels.Y) * SCREEN2WORLD_FACTOR;
        if (pixels.X < 0)
            for (; at.X - wide < m_boundaryLeftTop.X; at.X += LAYER_TILE_SIZE) Turn(1, 0);
        else
            for (; at.X + wide > m_boundaryRightBottom.X; at.X -= LAYER_TILE_SIZE) Turn(-1, 0);
        if (pixels.Y < 0)
            for (; at.Z - high < m_boundaryRightBottom.Y; at.Z += LAYER_TILE_SIZE) Turn(0, -1);
        else
            for (; at.Z + high > m_boundaryLeftTop.Y; at.Z -= LAYER_TILE_SIZE) Turn(0, 1);
        root.LocalPosition = at;
    }

    /// <summary>
    /// The squares move by one column or row against the land, so that each stays where it is seen; those of the first line come
    /// out behind the last. Columns 1: to the left; rows 1: up.
    /// </summary>
    private void Turn(int columns, int rows)
    {
        var before = (SceneObject?[,,])m_tiles.Clone();
        for (var layer = 0; layer < Layers.Length; layer++)
            for (var row = 0; row < TILE_SHOW_ROWS; row++)
                for (var column = 0; column < TILE_SHOW_COLS; column++)
                {
                    int newRow = (row - rows + TILE_SHOW_ROWS) % TILE_SHOW_ROWS, newColumn = (column - columns + TILE_SHOW_COLS) % TILE_SHOW_COLS;
                    var square = before[layer, row, column];
                    m_tiles[layer, newRow, newColumn] = square;
                    square?.LocalPosition += new Vector3(newColumn - column, 0, row - newRow) * LAYER_TILE_SIZE;
                }
    }
}
