/*
 * Names the supply to refill; its number becomes the page's argument.
 */
namespace Hufu.Pages.Siege;

public enum WorldWarSceneRecoverType
{
    RECOVER_PROVISIONS,
    RECOVER_SOLDIERS,
}
