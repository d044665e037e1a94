#pragma once
#include <QByteArray>
#include <optional>

/// Reads a web server's answer to an HTTP/1.0 request, in whatever blocks it arrives.
class HttpAnswer {
  public:
    static constexpr qsizetype kLongestHead = 64 * 1024;

    enum Wanted { OnlySuccess, AnyStatus };

    explicit HttpAnswer(qsizetype longestBody, Wanted wanted = OnlySuccess)
        : longestBody_(longestBody), wanted_(wanted) {}

    /// False once the answer is of no use: its status is not wanted, a part is too long, or the
    /// body comes in another form than HTTP/1.0 knows.
    bool add(const QByteArray& block);
    /// After the server has closed. Nothing when the answer was refused or is not whole.
    std::optional<QByteArray> body() const;
    /// Without a stated length, nobody knows whether the body is whole.
    bool isLengthStated() const { return statedLength_.has_value(); }
    /// Its status is 200.
    bool isSuccess() const { return isSuccess_; }

  private:
    bool readHead(const QByteArray& head);

    qsizetype longestBody_;
    Wanted wanted_;
    std::optional<qint64> statedLength_;
    QByteArray bytes_;  ///< the head until it is read, then the body
    bool hasHead_ = false, isSuccess_ = false, isRefused_ = false;
};
