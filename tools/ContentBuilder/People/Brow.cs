/*
 * Lists eyebrow shapes; an unset field holds Sword, the zero value.
 */
namespace Hufu.ContentBuilder.People;

public enum Brow { Sword, Heavy, Calm, Bushy, Fine }
