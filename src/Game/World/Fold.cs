/*
 * XORs each number into a running value and multiplies, so the order of the calls counts.
 */
namespace Reedhaven;

/// <summary>Folds numbers into one of 64 bits.</summary>
struct Fold()
{
    public long Value { get; private set; } = 0x14650fb0739d0383;

    public void Add(int v) => Value = unchecked((Value ^ v) * 0x100000001b3);
    public void Add(long v) => Value = unchecked((Value ^ v) * 0x100000001b3);
    /// <summary>
    /// Minus zero equals 0 and so folds like it.
    /// </summary>
    public void Add(float v) => Add(v == 0 ? 0 : BitConverter.SingleToInt32Bits(v));
}
