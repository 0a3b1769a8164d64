/*
 * Decides which parts DebugControl builds and whether DebugWindow can reuse one.
 */
namespace Hufu.Engine;

internal enum DebugControlKind
{
    Frame,
    Text,
    Button,
    Slider,
    Field,
}
