/*
 * Lists beard shapes; an unset field holds None, the zero value.
 */
namespace Hufu.ContentBuilder.People;

public enum Beard { None, Moustache, Goatee, Strands, Long, Full }
