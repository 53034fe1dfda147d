/*
 * Names layout, the stages of a pointer press, and drawing as passes.
 */
namespace Reedhaven.Engine;

enum GuiPass { Layout, Press, Drag, Release, Draw }
