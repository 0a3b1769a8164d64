using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Data for placing the labels on the world map in the current frame.</summary>
/// <param name="Level">Zoom level of the camera; 0 is closest to the ground.</param>
/// <param name="Unit">Length in the world that covers one interface unit on the screen, at a distance of 1 from the camera. For any other distance,
/// multiply this length by the distance.</param>
/// <param name="Size">Scale of a label on the screen.</param>
/// <param name="Seconds">Seconds since the last frame. Infinite while the camera moves, so that the labels skip their animations.</param>
internal readonly record struct LabelView(Camera Camera, int Level, float Unit, float Size, float Seconds);
