using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>The camera's view in a frame, for placing the world's labels.</summary>
/// <param name="Level">Camera level; 0 is the nearest.</param>
/// <param name="Unit">World length of one screen unit at distance 1.</param>
/// <param name="Size">Scale of a label on the screen.</param>
/// <param name="Seconds">Time in which labels continue to move and fade. Infinite while the camera moves, so that they jump to their places.</param>
internal readonly record struct LabelView(Camera Camera, int Level, float Unit, float Size, float Seconds);
